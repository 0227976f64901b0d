/*
 * Checks text from markup and fonts to line breaks and typing. A shown letter is one quad, so the
 * vertices divided by four count the letters. Expected widths come from a second text in the same
 * style, which keeps font measures out of the tests. Line starts are indices into the value as
 * written, markup included.
 */
namespace Brakmoor.Engine.Tests.Ui;

public sealed class TextTests : CanvasTest
{
    /// <summary>
    /// Tags and colours may be in either case, and quotes are optional. A closing tag brings back
    /// the colour outside it, here red after blue, and one without an opening tag vanishes. A
    /// colour of two digits is not valid, so the 12 characters of that text are shown in its own
    /// colour, as is a lone "&lt;".
    /// </summary>
    [Theory]
    [InlineData("<color=white>x</color>", 1, 0xFFFFFF)]
    [InlineData("<color=#00b897>x</color>", 1, 0x00B897)]
    [InlineData("<color='#00b897'>x</color>", 1, 0x00B897)]
    [InlineData("<color=\"#00b897\">x</color>", 1, 0x00B897)]
    [InlineData("<B><COLOR=#00B897>X</COLOR></B>", 1, 0x00B897)]
    [InlineData("<color=red><color=blue>x</color>x</color>", 2, 0xFF0000)]
    [InlineData("</color></b>x", 1, 0x123456)]
    [InlineData("<color=#12>x", 12, 0x123456)]
    [InlineData("a<b", 3, 0x123456)]
    public void Colour_markup_is_applied_and_invalid_markup_is_shown_as_text(string words, int letters, uint lastColour)
    {
        Show(new Text(Type) { Value = words, Colour = new Colour(0x123456) });

        Assert.Equal((letters, new Colour(lastColour).ToPixel(1)), (Drawn.Length / 4, Drawn[^1].Colour));
    }

    /// <summary>
    /// With null the font file does not exist; otherwise it exists but cannot be read as a package.
    /// Regular and bold letters are both needed, yet the failure is logged once.
    /// </summary>
    [Theory, InlineData(null), InlineData("no package")]
    public void Without_its_font_a_text_is_laid_out_in_another_one(string? content)
    {
        using var folder = new TemporaryFolder();
        if (content != null)
            File.WriteAllText(folder.File("font"), content);
        var family = new FontFamily(new InterPackage(folder.File("font")).Load);

        var text = Show(new Text(Type with { Family = family }, "plain and <b>bold</b>"));

        Assert.True(float.IsFinite(text.Width));
        Assert.StartsWith("The font Inter cannot be loaded", Assert.Single(TakeLog()).Message);
    }

    /// <summary>
    /// U+0378 is not assigned to a character in Unicode, so a font is not expected to have it.
    /// </summary>
    [Theory, InlineData("Торф", true), InlineData("Peat \u0378", false)]
    public void A_text_can_be_written_if_fonts_have_all_its_letters(string text, bool canWrite) =>
        Assert.Equal(canWrite, FontFamily.Inter.CanWrite(text));

    [Fact]
    public void Bold_letters_are_wider() =>
        Assert.True(new Text(Type, "<b>Moor</b>").PreferredWidth > new Text(Type, "Moor").PreferredWidth);

    [Theory]
    [InlineData("Größe", "GRÖSSE")]
    [InlineData("<color=white>état</color>", "<color=white>ÉTAT</color>")]
    [InlineData("車両 ёж", "車両 ЁЖ")]
    public void Capitals_are_those_of_the_language_and_do_not_change_the_text_itself(string words, string capitals)
    {
        var text = new Text(Type, words) { ForceCase = CapsMode.Upper };

        // Value keeps the words as written, so the width has to show that the capitals are used.
        // They can be longer than the value: ß becomes SS.
        Assert.Equal(new Text(Type, capitals).PreferredWidth, text.PreferredWidth);
        Assert.Equal(words, text.Value);
    }

    [Fact]
    public void Markup_in_the_texts_of_other_players_is_shown_as_it_is()
    {
        const string Name = "<b>Wren</b>";
        Show(new Column { Children = [new Text(Type, "{0}", Name), new Text(Type) { Value = Name, IsPlain = true }] });

        // The name has 11 characters with its tags, and both ways of showing it must draw them as
        // letters: 22 quads.
        Assert.Equal(Name.Length * 2, Drawn.Length / 4);
    }

    [Fact]
    public void Texts_follow_a_change_of_language_while_hidden_and_tolerate_a_broken_translation()
    {
        Text shown = new(Type, "Level", 1200), hidden = new(Type, "Broken", 1) { IsActive = false }, missing = new(Type, "Missing");
        Show(new Row { Children = [shown, hidden, missing] });
        float before = shown.Width;

        // A key that is not in the dictionary gives null, and the text then shows the key itself.
        // "{7}" has no matching argument and is shown raw. The hidden text is switched on after
        // the change, so it must catch up then.
        World.Screen.Language.Use(new Dictionary<string, string> { ["Level"] = "Stufe {0:N0}", ["Broken"] = "{7}" }.GetValueOrDefault);
        hidden.IsActive = true;
        Step();

        Assert.Equal(["Stufe 1\u00a0200", "{7}", "Missing"], [shown.Value, hidden.Value, missing.Value]);
        Assert.True(shown.Box.KnownSize.X > before);
    }

    /// <summary>
    /// The first character is the label on W, the second the one on A. Cyrillic labels and missing
    /// ones fall back to the Latin names of the keys.
    /// </summary>
    [Theory]
    [InlineData("ZQ", "Z Q")]
    [InlineData(",A", ", A")]
    [InlineData("ЦФ", "W A")]
    [InlineData("\0\0", "W A")]
    public void A_text_names_keys_by_what_the_present_layout_has_on_them(string layout, string labels)
    {
        var text = Show(new Text(Type, "<key=W> <key=A>"));

        // Relies on Key.W and Key.A having the codes of their letters. Other keys get '\0', which
        // stands for no label.
        World.Input.KeyLabels.Use(key => "WA".IndexOf((char)key) is >= 0 and var index ? layout[index] : default);
        Step();

        Assert.Equal(new Text(Type, labels).PreferredWidth, text.Box.KnownSize.X, tolerance: 0.01f);
    }

    [Fact]
    public void Lines_begin_after_blanks_and_line_breaks()
    {
        var text = Show(new Text(Type) { Value = "<b>heather</b> bracken\r\n\ngorse", Lines = 0, Width = 100 });

        // The opening tag takes 0 to 2, so the first line starts at 3. The blank at 14 ends it,
        // "\r\n" at 22 counts as one break, and the second "\n" at 24 makes an empty line.
        Assert.Equal([3, 15, 24, 25], text.LineStarts());
        Assert.Equal(4 * 30, text.Height);
    }

    /// <summary>
    /// A line breaks after a blank or a hyphen, but not before "!" or between two dashes, and a
    /// single word stays whole. In Japanese a line must not begin with "ー" or end with "「", so
    /// "スローモー" breaks at 3 although four letters would fit. A break before a katakana word is
    /// preferred; in the last case the remaining eight letters would not fit a line of 6.5, so the
    /// word itself is split.
    /// </summary>
    [Theory]
    [InlineData("Schutzschild", .9f, new[] { 0 })]
    [InlineData("Schutz schild", .9f, new[] { 0, 7 })]
    [InlineData("On y va !", .9f, new[] { 0, 5 })]
    [InlineData("Schutz-schild", .9f, new[] { 0, 7 })]
    [InlineData("mit --schild", .9f, new[] { 0, 4 })]
    [InlineData("スローモー", .9f, new[] { 0, 3 })]
    [InlineData("車両「車」", .7f, new[] { 0, 2 })]
    [InlineData("次のリングへ。", .8f, new[] { 0, 2 })]
    [InlineData("あのスローモーション", .65f, new[] { 0, 5 })]
    public void Lines_break_where_a_reader_expects_it(string words, float room, int[] starts)
    {
        var text = new Text(Type) { Value = words, Lines = 2 };
        text.Width = text.PreferredWidth * room;

        Assert.Equal(starts, Show(text).LineStarts());
    }

    [Theory]
    [InlineData(.9f, false)]
    [InlineData(.5f, true)]
    public void A_line_that_is_too_long_shrinks_and_is_then_cut_off(float room, bool losesLetters)
    {
        const string Word = "Brakmoorbrakmoor";
        var text = new Text(Type, Word);
        text.Width = text.PreferredWidth * room;
        Show(text);

        Assert.Equal(losesLetters, Drawn.Length / 4 < Word.Length);
        // The text is centred at 960, so its last letter must lie right of that and end within a
        // pixel of the box, whether the line was cut or not.
        Assert.InRange(Drawn.Max(corner => corner.Position.X), 960, text.Box.ScreenRect.Right + 1);
    }

    [Fact]
    public void A_field_takes_letters_keys_and_the_clipboard_in_their_order()
    {
        var field = Show(new PlainField { MaxLength = 8 });
        List<string> told = [];
        field.Changed = told.Add;

        Player.Click(field);
        World.Input.Feed.Type("Wrenx");
        Player.Press(Key.Backspace);
        Player.Press(Key.A, holding: Key.LeftControl);
        Player.Press(Key.C, holding: Key.LeftControl);
        // Home drops the selection and puts the caret in front, so what follows is inserted
        // instead of replacing "Wren". The line break is left out, and the emoji counts as one
        // letter: with five of eight taken, the paste is cut to "Wre".
        Player.Press(Key.Home);
        Player.Type("\n😀");
        Player.Press(Key.V, holding: Key.LeftControl);
        Assert.True(World.Screen.Keyboard.IsTyping);
        // A click outside ends the typing, so the Backspace after it must not change the field or
        // add to the list.
        Player.ClickAt(Vector2.One);
        Player.Press(Key.Backspace);

        Assert.Equal(["Wrenx", "Wren", "😀Wren", "😀WreWren"], told);
    }

    [Fact]
    public void Shortcuts_of_a_field_go_by_the_label_of_the_key()
    {
        var field = Show(new PlainField { Value = "Wren" });
        // The Q key now bears the label A, so Ctrl with it selects the whole text and the "x"
        // replaces it.
        World.Input.KeyLabels.Use(key => key == Key.Q ? 'A' : default);

        Player.Click(field);
        Player.Press(Key.Q, holding: Key.LeftControl);
        Player.Type("x");

        Assert.Equal("x", field.Value);
    }

    private sealed class PlainField : InputField
    {
        public PlainField() : base(new Text(Type), margin: 0)
        {
            Width = 300;
            Height = 40;
        }
    }
}
