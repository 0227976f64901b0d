/*
 * Checks where elements end up: a test shows a small tree, changes a side, a text or the screen,
 * and compares rectangles or widths. The screen starts at 1920 x 1080, with y growing upwards.
 * Some results are read right after a setter, without a step, so those getters must be current by
 * themselves.
 */
namespace Brakmoor.Engine.Tests.Ui;

public sealed class LayoutTests : CanvasTest
{
    /// <summary>
    /// Gives the centre of the third of four children, each 50 x 50, in a parent 200 high. Two
    /// columns put it first in the second row, at y 200 - 75 = 125; cells across a width of 200 put
    /// it third in the first row. The ring starts at the top, so the third is half way round, 60
    /// below the centre at 100.
    /// </summary>
    public static TheoryData<string, float, float> ThirdChildren => new()
    {
        { "grid", 25, 125 }, { "cells", 125, 175 }, { "column", 25, 75 }, { "ring", 100, 40 },
    };

    [Fact]
    public void Sides_anchors_and_positions_agree_at_any_size_of_the_screen()
    {
        var box = Show(new Element { Right = 100, Top = 50, Width = 200, Height = 80 }).Box;
        World.Application.Resize(960, 540);
        Step();

        // Half the screen size halves the scale: the right edge is at 960 - 50 = 910 and the top
        // at 540 - 25 = 515, which leaves 810 and 475 for the lower left corner. Offsets and
        // SizeDelta below stay in the unscaled units.
        Assert.Equal(new Rect(810, 475, 100, 40), box.ScreenRect);
        Assert.Equal(new Vector3(860, 495, 0), box.Position);
        Assert.Equal((Vector2.One, new Vector2(-100, -50), new Vector2(200, 80)), (box.AnchorMin, box.OffsetMax, box.SizeDelta));

        box.Position = new Vector3(300, 200, 0);
        Assert.Equal(new Vector2(300, 200), box.ScreenRect.Centre);
    }

    [Fact]
    public void An_anchor_fills_a_part_of_the_parent()
    {
        var filled = new Element { Inset = 0 };
        Show(new Element { Width = 400, Height = 20, Children = [filled] });

        filled.Box.AnchorMax = new Vector2(.25f, 1);

        // A quarter of the parent's 400, read without a step.
        Assert.Equal(100, filled.Width);
    }

    [Fact]
    public void In_a_row_that_is_too_short_the_longest_child_gives_way()
    {
        var name = new Text(Type, "A name that is far too long for this row");
        var last = new Element { Width = 60 };
        Show(new Row { Width = 300, Height = 40, Gap = 10, Children = [new Element { Width = 30 }, name, last] });

        // The row's 300 less 30, 60 and two gaps of 10 leaves 190 for the name. The row is centred
        // at 960, so its last child must still end at its edge, 150 further right.
        Assert.Equal(190, name.Width, .01f);
        Assert.Equal(960 + 150, last.Box.ScreenRect.Right, .01f);
    }

    [Fact]
    public void In_an_even_row_that_is_a_little_too_short_all_texts_shrink_before_one_is_cut_off()
    {
        Text[] texts = [new Text(Type, "Upgrade this vehicle"), new Text(Type, "140 000")];
        float width = texts.Sum(text => text.PreferredWidth);
        // With no gap set, the 30 of the plain element leaves the texts .88 of what they want
        // together, and both must shrink by this same factor.
        Show(new Row { Flow = Flow.EvenRow, Width = 30 + .88f * width, Height = 40, Children = [new Element { Width = 30 }, .. texts] });

        Assert.All(texts, text => Assert.Equal(.88f, text.Width / text.PreferredWidth, .001f));
        Assert.DoesNotContain(texts, text => text.IsCut);
    }

    [Theory, MemberData(nameof(ThirdChildren))]
    public void A_flow_gives_each_child_its_place(string flow, float x, float y)
    {
        var parent = Show(new Element
        {
            Left = 0, Bottom = 0, Width = flow == "grid" ? 100 : 200, Height = 200,
            Flow = flow switch { "grid" => Flow.Grid(2), "cells" => Flow.Cells(new(50)), "ring" => Flow.Ring(60), _ => Flow.Column },
            Children = [.. Enumerable.Range(0, 4).Select(_ => new Element { Width = 50, Height = 50 })],
        });

        Assert.Equal(0, Vector3.Distance(new Vector3(x, y, 0), parent.Children[2].Transform.Position), .01f);
    }

    [Fact]
    public void What_changes_while_it_is_hidden_is_right_when_it_shows()
    {
        var name = new Text(Type, "short");
        var part = new Element { Width = 900, Height = 40, Children = [name] };
        Show(new Row { Children = [part] });
        // The first round hides the part and changes the text unseen; the second shows it and
        // changes the text before the next frame.
        foreach (string text in new[] { "longer", "longer than it was" })
        {
            part.IsActive = !part.IsActive;
            name.Value = text;
            Step();
        }
        name.Value = "and at last the longest one";
        Step();

        Assert.Equal(name.PreferredWidth, name.Box.KnownSize.X, .01f);   // asking for the width itself would bring it up to date
    }

    [Fact]
    public void A_new_size_is_told_once_and_what_the_listener_does_is_in_the_same_picture()
    {
        Element stretched = Show(new Element { Inset = 0 }), follower = Show(new Element { Width = 1 });
        int told = 0;
        // Subscribed after Show, so the first layout is not counted. The handler resizes another
        // element during the step, which therefore has to be laid out before the step ends.
        stretched.Box.SizeChanged += () => (told, follower.Width) = (told + 1, stretched.Width);

        World.Application.Resize(2400, 1080);
        Step();

        Assert.Equal((1, 2400), (told, follower.Box.KnownSize.X));
    }

    [Fact]
    public void A_canvas_on_a_plain_element_follows_the_screen()
    {
        var canvas = new Canvas();
        // Added directly, because Show would put a canvas around the element and this one would no
        // longer be the outermost.
        World.Add(new Element { Children = [canvas] });
        Step();

        World.Application.Resize(2400, 1080);
        Step();

        Assert.Equal(2400, canvas.Box.KnownSize.X);
    }
}
