using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Toolbox;

/// <summary>Paints a graphic in a colour of the palette, once, when it is created.</summary>
public abstract class PaletteComponent<TTarget> : Component where TTarget : class, ITinted
{
    public PalleteColor? Color { get; set; }

    /// <summary>If null, the graphic on the same object is painted.</summary>
    public TTarget? Target { get; set; }

    protected override void OnCreated()
    {
        Target ??= SceneObject.Get<TTarget>();
        Target?.Colour = Color;
    }
}

/// <summary>Paints any graphic.</summary>
public sealed class GraphicColor : PaletteComponent<ITinted>;

/// <summary>Paints an image.</summary>
public sealed class SlicedImageColor : PaletteComponent<Image>;

/// <summary>Paints a text.</summary>
public sealed class UITextColor : PaletteComponent<Text>;
