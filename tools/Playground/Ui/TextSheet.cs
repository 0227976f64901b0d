/*
 * Sets out a grid of exhibits that put the text elements through their hard cases: length,
 * alignment, markup, languages, digits, halos and input fields. The constructor builds everything,
 * with Lines stacking the samples of an exhibit and InLanguage reading the texts of one fixed
 * language. The exhibit that follows the language has a button that calls Languages.UseNext on the
 * world.
 */
namespace Brakmoor.Playground.Ui;

/// <summary>Shows what happens to text that does not fit, to markup, and to scripts that the game's font lacks.</summary>
internal sealed class TextSheet : Element
{
    /// <summary>
    /// The first exhibit cuts this at 13 and 45 characters, giving "Hold the mill" and "Hold the
    /// mill until the fog lifts, then drive", beside the full 71. A sentence shorter than 45 would
    /// make the slice throw.
    /// </summary>
    private const string Sentence = "Hold the mill until the fog lifts, then drive on to the old peat works.";

    public TextSheet() => Children =
    [
        new Shade(Hue.Peat, Hue.Ink),
        new Grid(columns: 3)
        {
            Left = Space.Edge, Right = Space.Edge, Top = Space.Edge, Gap = 24,
            Children =
            [
                new Exhibit("Fits, shrinks, is cut off", Lines(new Label(Sentence[..13]), new Label(Sentence[..45]), new Label(Sentence))),
                new Exhibit("Left, middle, right", Lines([.. new[] { 0, .5f, 1 }.Select(align => new Body(Sentence) { Align = align })])),
                new Exhibit("Markup", Lines(
                    new Body("Plain and <b>bold</b>, <color=gorse>by name</color>, <color=#00b897>by number</color>"),
                    new Body("<COLOR='#FF7566'>IN CAPITALS, <B><COLOR=WHITE>NESTED</COLOR></B> AND BACK</COLOR>"),
                    new Body("A name is never markup: {0}", "<b>Wren</b>"))),
                new Exhibit("Follows the language", Lines(
                    new Heading("Leave/Title"),
                    new Body("Leave/Message"),
                    new Button("Language/Code") { Width = 120, Clicked = () => Languages.UseNext(World) })),
                new Exhibit("Russian", InLanguage("ru")),
                new Exhibit("Japanese, in the system's font", InLanguage("ja")),
                new Exhibit("Digits: even, and as they come", Lines(
                    new Count { Number = 111_111 }, new Count { Number = 808_080 }, new Heading { Number = 111_111 })),
                new Exhibit("A halo, for words on a picture", new Shade(Hue.Bone, Hue.Lichen)
                {
                    Flow = Flow.CentredRow, Inset = 0, Gap = Space.Part,
                    Children = [new Icon("heart", 48) { Halo = Hue.Halo }, new Title { Number = 49_600, Halo = Hue.Halo }],
                }),
                new Exhibit("Writing", Lines(new Field { Value = "Wren Fenwick" }, new Field { Value = "Disabled", IsDisabled = true })),
            ],
        },
    ];

    /// <summary>
    /// Pinned left, right and top but not at the bottom, so the samples share the exhibit's width
    /// while the height stays open.
    /// </summary>
    private static Column Lines(params Element[] lines) => new() { Left = 0, Right = 0, Top = 0, Gap = Space.Inner, Children = [.. lines] };

    /// <summary>
    /// The words are read for the given code and set as Value, so these samples keep their language
    /// when the button switches the interface to another.
    /// </summary>
    private static Column InLanguage(string code)
    {
        var texts = Languages.Read(code);
        return Lines(new Heading { Value = texts["Leave/Title"] }, new Body { Value = texts["Leave/Message"] });
    }
}
