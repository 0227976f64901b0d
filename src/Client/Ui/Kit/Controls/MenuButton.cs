namespace Brakmoor.Client.Ui.Kit;

/// <summary>A way out of the main menu: a large icon and a word, both at the left.</summary>
public sealed class MenuButton : Button
{
    public MenuButton(string key, string icon) : base(key, icon)
    {
        Flow = Flow.Row;
        Height = 80;
        IconSize = 40;
    }

    protected override (float Margin, float Gap) Spacing(TextStyle style) => (24, 20);
}
