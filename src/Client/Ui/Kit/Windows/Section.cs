namespace Brakmoor.Client.Ui.Kit;

/// <summary>A panel with an icon and a heading above a column of rows.</summary>
public sealed class Section : Panel
{
    public Section(string icon, string titleKey, params SceneObject[] rows)
    {
        Flow = Flow.Column;
        Padding = Space.Panel;
        Gap = Space.Part;
        Children =
        [
            new Row { Height = 56, Gap = Space.Part, Children = [new Icon(icon, 40) { Colour = Hue.Fog }, new Heading(titleKey)] },
            .. rows,
        ];
    }
}
