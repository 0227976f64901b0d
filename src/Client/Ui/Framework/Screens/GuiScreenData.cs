namespace MorvelLib.UI;

/// <summary>A screen that the <see cref="Gui"/> has created.</summary>
/// <param name="name">The name of its template.</param>
public sealed class GuiScreenData(string name, GuiScreenType type, Type screenClass, Component screen)
{
    public string Name => name;

    public GuiScreenType Type { get; set; } = type;

    public Type ScreenClass => screenClass;

    public Component Screen => screen;

    public SceneObject SceneObject => screen.SceneObject;

    /// <summary>Within a layer, a higher number was shown later.</summary>
    public int SerialNumber { get; set; }

    internal bool IsVisible => screen.IsAlive() && SceneObject.IsActive;
}
