/*
 * Lays out the palette, the text styles and the icon sheet on one plate. The constructor builds
 * three rows: Swatch turns each name in Hues into a coloured plate, sample words show the type
 * sizes, and Sample turns each sprite of the sheet into a captioned icon.
 */
namespace Brakmoor.Playground.Ui;

/// <summary>Palette, type and icons at a glance.</summary>
internal sealed class StyleSheet : Plate
{
    /// <summary>
    /// Shown in this order. Each name is looked up with Hue.Named, so it must match a hue there.
    /// </summary>
    private static readonly string[] Hues =
        ["Ink", "Peat", "Slate", "Iron", "Steel", "Fog", "Bone", "Gorse", "Mere", "Rust", "Lichen", "Heather", "Ember", "Brass"];

    private static readonly TextStyle Small = TextStyles.Body with { Size = 16 };

    public StyleSheet() : base(Hue.Peat)
    {
        Inset = Cut = Round = 0;
        Flow = Flow.Column;
        Padding = Space.Edge;
        Gap = Space.Part;
        Children =
        [
            new Row { Height = 112, Gap = Space.Inner, Children = [.. Hues.Select(Swatch)] },
            new Row
            {
                Gap = 56,
                Children =
                [
                    new Display("Display 72"), new Title("Title 56"), new Heading("Heading 36"),
                    new Label("Label 28"), new Body("Body 24"), new Note("Note 20"),
                ],
            },
            new Grid(columns: 13) { Children = [.. Icons.Sheet.Sprites.Select(Sample)] },
        ];
    }

    private static Plate Swatch(string name)
    {
        // A name that is not found gives the default colour instead of an error.
        var colour = Hue.Named(name) ?? default;
        // X2 pads to two hexadecimal digits, so a red of 10 is written 0A and the code stays six
        // digits long.
        string words = $"{name}\n{colour.Red:X2}{colour.Green:X2}{colour.Blue:X2}";
        var caption = new Note { Left = 12, Top = 12, Lines = 2, Value = words, Colour = Hue.On(colour) };
        return new Plate(colour) { Grow = 1, Children = [caption] };
    }

    private static Element Sample(Sprite icon) => new()
    {
        Height = 124,
        Children = [new Icon(icon.Name, 56) { Top = 4 }, new Text(Small) { Top = 72, Value = icon.Name, Colour = Hue.Fog }],
    };
}
