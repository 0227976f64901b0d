/*
 * Builds two captioned blocks, the keys on the left and the mouse on the right, and refreshes
 * their highlights from the input state on every update. Hint both creates a key's picture and
 * enters it in the list that OnUpdate walks, so a key added through it is highlighted without
 * further code.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Shows the driving keys and the mouse, highlighting those that are held.</summary>
public sealed class ControlHints : Element
{
    private const float KeySize = 48, KeyStep = KeySize + 8, KeysWidth = KeyStep * 2 + KeySize;

    private readonly List<(Key Key, KeyHint Hint)> _keys = [];
    private readonly Icon _mouse = new("mouse-left", 88) { Bottom = 8, Halo = Hue.Halo };

    public ControlHints()
    {
        (Width, Height) = (384, 152);
        Children =
        [
            new Element
            {
                Left = 0, Width = KeysWidth,
                Children = [Caption("Game/UI/Drive"), Hint(Key.W, 1, 1), Hint(Key.A, 0, 0), Hint(Key.S, 1, 0), Hint(Key.D, 2, 0)],
            },
            new Element { Left = KeysWidth, Right = 0, Children = [Caption("Game/UI/AimAndFire"), _mouse] },
        ];
    }

    protected override void OnUpdate()
    {
        var input = World.Input;
        foreach (var (key, hint) in _keys)
            hint.IsHeld = input.IsHeld(key);
        // A held button counts only while the mouse is captured.
        _mouse.Colour = input.CapturesMouse && input.IsHeld(Key.MouseLeft) ? Hue.Gorse : Hue.Bone;
    }

    private static Callout Caption(string key) => new(key) { Top = 0 };

    private KeyHint Hint(Key key, int column, int row)
    {
        // Rows count from the bottom: W at column 1, row 1 lands 56 units from both edges.
        _keys.Add((key, new KeyHint($"{key}", KeySize) { Left = column * KeyStep, Bottom = row * KeyStep }));
        return _keys[^1].Hint;
    }
}
