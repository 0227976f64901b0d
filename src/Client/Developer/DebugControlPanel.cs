/*
 * Flips a set of scene objects on each click and recolours the background images every frame. The
 * first object stands for the whole set, both when the next state is chosen and when the opacity
 * is.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Developer;

/// <summary>A heading that folds the debug read-outs away when it is clicked, and fades their backgrounds meanwhile.</summary>
public sealed class DebugControlPanel : Pressable
{
    private static readonly Colour Grey = Colour.FromFloats(0.4f, 0.4f, 0.4f);

    /// <summary>
    /// Needs at least one object, because the state is read from the first.
    /// </summary>
    private readonly SceneObject[] _Objects;
    private readonly Image[] _Backgrounds;

    public DebugControlPanel(SceneObject[] objects, Image[] backgrounds)
    {
        _Objects = objects;
        _Backgrounds = backgrounds;
        Height = 40;
        Children = [new Label { Left = 0, Value = "Debug (the key left of 1 frees the mouse)" }];
    }

    protected override void OnClicked()
    {
        // Every part gets the opposite of the first one's state, so parts that differed agree
        // again after a click.
        bool isShown = !_Objects[0].IsActive;
        foreach (var part in _Objects)
            part.IsActive = isShown;
    }

    protected override void OnUpdate()
    {
        foreach (var background in _Backgrounds)
            background.Colour = Grey.WithOpacity(_Objects[0].IsActive ? 0.8f : 0.3f);
    }
}
