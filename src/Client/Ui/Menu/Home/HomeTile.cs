/*
 * Lays out a fixed tile with a picture at its left and text at its right, and leaves the content
 * to subclasses. A subclass fills Sky, Picture, Title and Detail in Refresh, which runs on every
 * enabling, and calls Open to request a panel.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A button of the home screen's right column: a small picture, a title and a line of detail.</summary>
public abstract class HomeTile : Button
{
    public const float ColumnWidth = 328;

    protected const float PictureSize = 104;

    [Dependency] protected readonly SignalBus _SignalBus = null!;

    protected HomeTile()
    {
        Width = ColumnWidth;
        Height = 128;
        SceneObject.AddChild(Sky);
        SceneObject.AddChild(Picture);
        // The picture ends at 8 + 104 = 112 and the text starts at 104 + 24 = 128, which leaves a
        // gap of 16.
        SceneObject.AddChild(new Element
        {
            IsFree = true, Left = PictureSize + 24, Right = 12, Top = 0, Bottom = 8, Flow = Flow.CentredColumn,
            Children = [Title, Detail],
        });
    }

    protected Image Sky { get; } = new()
    {
        IsFree = true, Left = 8, Top = 8, Width = PictureSize, Height = PictureSize, KeepsAspect = false,
    };

    protected Element Picture { get; } = new() { IsFree = true, Left = 8, Top = 8, Width = PictureSize, Height = PictureSize };
    protected Label Title { get; } = new() { Lines = 2 };
    protected Row Detail { get; } = new() { Gap = Space.Inner };

    /// <summary>Called whenever the tile is shown.</summary>
    protected abstract void Refresh();

    protected void Open(string panelName) => _SignalBus.FireSignal(new RequestChangePanelSignal(panelName));

    /// <summary>
    /// _SignalBus is null until this has run, so constructors must not use it.
    /// </summary>
    protected override void OnCreated() => this.Inject();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Refresh();
    }
}
