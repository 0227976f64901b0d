/*
 * Holds a connecting row and a name row, and setting Loading shows one and hides the other. The
 * loading panel writes the id, name and highlight when it fills the slot and later only clears
 * Loading, so the name is already in place when its row appears.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>One player on the loading panel, connecting or connected.</summary>
public sealed class LoadingPlayerWidget : Plate
{
    private readonly Label _NameText;
    private readonly Row _ConnectionRoot, _PlayerRoot;

    public LoadingPlayerWidget(Colour team) : base(Hue.Iron)
    {
        Height = 66;
        Children =
        [
            _ConnectionRoot = new Row
            {
                Inset = (Space.Part, 0), Gap = Space.Part,
                Children =
                [
                    new Icon("signal") { Colour = Hue.Steel },
                    new Body("Game/UI/Loading/Connecting") { Grow = 1, Colour = Hue.Fog },
                ],
            },
            _PlayerRoot = new Row
            {
                Inset = (Space.Part, 0), Gap = Space.Part,
                Children =
                [
                    new Icon("player") { Colour = team },
                    _NameText = new Label { Grow = 1, IsPlain = true },
                    new Icon("check", 24) { Colour = Hue.Success },
                ],
            },
        ];
    }

    public string PlayerId { get; set; } = "";

    public string Nickname { set => _NameText.Value = value; }

    public bool IsLocalPlayer
    {
        // Both colours are written for either value, so refilling a slot leaves no highlight
        // behind.
        set
        {
            Colour = value ? Hue.Steel : Hue.Iron;
            _NameText.Colour = value ? Hue.Gorse : Hue.Bone;
        }
    }

    /// <summary>
    /// The constructor switches neither row off, so this must be set once when the slot is filled.
    /// </summary>
    public bool Loading
    {
        set
        {
            _ConnectionRoot.IsActive = value;
            _PlayerRoot.IsActive = !value;
        }
    }
}
