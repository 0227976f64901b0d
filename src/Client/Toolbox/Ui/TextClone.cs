using MorvelLib.Utils;

namespace MorvelLib.UI;

/// <summary>Draws a text on another canvas: the source is switched off, and a copy follows its position and its words.</summary>
public sealed class TextClone(Text source) : Component
{
    private Text? _clone;

    /// <summary>The copy's parent. If null, it is the object with <see cref="TextCanvasCustomTag"/>.</summary>
    public SceneObject? TextCanvas { get; init; }

    public string TextCanvasCustomTag { get; init; } = "";

    protected override void OnStart()
    {
        _clone = new Text(source.Style)
        {
            Width = source.Width, Height = source.Height, IsFree = true,
            Colour = source.Colour, Halo = source.Halo, Align = source.Align, Lines = source.Lines, IsPlain = source.IsPlain,
            ForceCase = source.ForceCase,
        };
        _clone.Box.Pivot = source.Box.Pivot;
        if ((TextCanvas ?? TagRegistry.GetObjectByTag(TextCanvasCustomTag)) is { } canvas)
            canvas.AddChild(_clone);
        else
            World.Add(_clone);
        source.IsEnabled = false;
    }

    protected override void OnEnabled() => _clone.IfAlive()?.IsActive = true;

    protected override void OnLateUpdate()
    {
        if (_clone.IfAlive() is not { } clone)
            return;

        clone.Box.Position = source.Box.Position;
        if (clone.Value != source.Value)
            clone.Value = source.Value;
    }

    protected override void OnDisabled() => _clone.IfAlive()?.IsActive = false;

    protected override void OnDestroyed() => _clone.IfAlive()?.Destroy();
}
