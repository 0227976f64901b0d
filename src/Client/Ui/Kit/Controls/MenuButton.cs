namespace Brakmoor.Client.Ui.Kit;

/// <summary>A main menu button with a large icon and a caption, aligned left.</summary>
public class MenuButton : Button
{
    public MenuButton(string key, string icon) : base(key, icon)
    {
        Flow = Flow.Row;
        Height = 80;
        IconSize = 40;
    }

    protected override (float Margin, float Gap) Spacing(TextStyle style) => (24, 20);
}
