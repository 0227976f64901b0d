namespace Brakmoor.Client.Ui.Kit;

/// <summary>A square button with only an icon.</summary>
public sealed class IconButton : Button
{
    public IconButton(string icon, float size = 64) : base(icon: icon)
    {
        Width = size;
        Height = size;
        IconSize = MathF.Round(size * .46f);
    }
}
