/*
 * Checks what reaches the screen by reading the vertices of the canvases, four to a quad. Show
 * puts an element on a new canvas and runs one frame; a test then changes something, steps again
 * and compares corners, draw counts or the log. The private graphics at the end count their draws,
 * cover their area or throw on purpose. A test that provokes a logged error has to take it with
 * TakeLog, or Dispose fails the test.
 */
using SkiaSharp;

namespace Brakmoor.Engine.Tests.Ui;

public sealed class DrawingTests : CanvasTest
{
    /// <summary>
    /// The origin is at the bottom left and y grows upwards, so a quarter from the top spans y 75
    /// to 100. The round fills start at the top centre: a quarter clockwise covers the upper right,
    /// counter-clockwise the upper left.
    /// </summary>
    [Theory]
    [InlineData(Fill.FromLeft, 0, 0, 25, 100)]
    [InlineData(Fill.FromRight, 75, 0, 100, 100)]
    [InlineData(Fill.FromBottom, 0, 0, 100, 25)]
    [InlineData(Fill.FromTop, 0, 75, 100, 100)]
    [InlineData(Fill.Clockwise, 50, 50, 100, 100)]
    [InlineData(Fill.CounterClockwise, 0, 50, 50, 100)]
    public void A_quarter_filled_image_starts_at_the_origin_of_its_fill(Fill fill, float left, float bottom, float right, float top)
    {
        Show(new Image { Left = 0, Bottom = 0, Width = 100, Height = 100, Fill = fill, FillAmount = .25f });

        // Minimum and maximum over the rounded corners give the bounding box, so the order of the
        // vertices does not matter.
        var corners = Drawn.Select(corner => Vector2.Round(corner.Position)).ToArray();
        Assert.Equal(new Vector2(left, bottom), corners.Aggregate(Vector2.Min));
        Assert.Equal(new Vector2(right, top), corners.Aggregate(Vector2.Max));
    }

    /// <summary>
    /// The edges are rounded, not the width: .4 becomes 0 and .4 + 100.3 = 100.7 becomes 101, while
    /// .6 becomes 1 and .6 + 99.7 = 100.3 becomes 100.
    /// </summary>
    [Theory]
    [InlineData(.4f, 100.3f, 0, 101)]
    [InlineData(.6f, 99.7f, 1, 100)]
    public void A_background_ends_at_the_same_pixels_as_its_element(float left, float width, float firstPixel, float endPixel)
    {
        var sky = new Sprite("sky", new Vector2(width, 10), (_, _) => { });
        Show(new Image(sky) { Left = left, Bottom = 0, Width = width, Height = 10, KeepsAspect = false });

        Assert.Equal((firstPixel, endPixel), (Drawn.Min(corner => corner.Position.X), Drawn.Max(corner => corner.Position.X)));
    }

    [Fact]
    public void A_still_screen_is_not_redrawn_even_if_something_moves_on_a_canvas_of_its_own()
    {
        var (still, moving) = (new Counted(), new Counted());
        Show(new Element { Children = [still, new Canvas { Children = [moving] }] });

        Step(3);
        moving.Box.LocalPosition = Vector3.UnitX;
        Step();

        // Both were drawn once by Show. The three idle frames add nothing, and the move redraws
        // the inner canvas without its parent.
        Assert.Equal((1, 2), (still.Drawings, moving.Drawings));
    }

    /// <summary>
    /// To hide the scene the ground must reach the edges at full alpha: an inset of 1 leaves a
    /// border, and an alpha of .99 lets the scene through.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(0, 0.99f, false)]
    [InlineData(1, 1, false)]
    public void The_scene_is_drawn_unless_an_opaque_ground_hides_it_all(float inset, float alpha, bool isHidden)
    {
        var ground = Show(new Ground { Inset = inset, Components = [new CanvasGroup { Alpha = alpha }] });
        Assert.Equal(isHidden, World.Stage.IsHidden);

        ground.IsActive = false;
        Step();
        Assert.False(World.Stage.IsHidden);
    }

    [Fact]
    public void Frames_allocate_nothing_whether_something_moves_or_not()
    {
        var text = new Text(Type, "Moving words") { Halo = Colour.Black };
        var dial = new Image { Height = 40, Fill = Fill.Clockwise, FillAmount = .3f };
        Show(new Column { Children = [text, dial, new Pressable { Height = 40 }] });
        void Play()
        {
            for (int frame = 0; frame < 20; frame++)
            {
                // The integer division moves the text in every second frame (0, 0, 1, 1 and so
                // on), so moving and still frames are both measured.
                text.Box.LocalPosition = new Vector3(frame / 2, 0, 0);
                Step();
            }
        }
        // This first round is not measured, so that what is allocated once, such as a buffer that
        // grows, does not count.
        Play();

        Assert.Equal(0, Allocations.Of(Play));
    }

    [Fact]
    public void A_graphic_that_throws_is_logged_once_and_the_rest_is_drawn()
    {
        var broken = new Broken();
        Show(new Element { Children = [broken, new Text(Type, "x")] });

        // Broken throws while measuring and while drawing, and the new width gives it another
        // chance to do so, yet one record is the limit.
        broken.Width = 10;
        Step();

        Assert.Single(TakeLog());
        Assert.Equal(4, Drawn.Length);
    }

    [Fact]
    public void A_place_that_is_not_a_number_is_logged_once_and_can_be_mended()
    {
        var lost = new Image { Left = float.NaN, Width = 10, Height = 10 };
        var other = new Text(Type, "x");
        Show(new Element { Children = [lost, other] });
        // Gives the second frame something to do while the bad place is still there, which must
        // not add a second record.
        other.Value = "y";
        Step();
        Assert.Single(TakeLog());
        Assert.Equal(4, Drawn.Length);

        lost.Left = 0;
        lost.Width = 10;
        Step();

        Assert.True(Drawn.Length > 4);
    }

    [Fact]
    public void An_atlas_that_is_full_grows_until_the_screen_fits()
    {
        var pictures = Enumerable.Range(0, 6).Select(number => new Image(new Sprite($"{number}", new Vector2(1000), (_, _) => { })));
        Show(new Element { Children = [.. pictures] });

        // The first corner of a quad tells its place in the atlas, so six different places mean
        // that no two pictures share one. A side of 2048 has room for at most four squares of
        // 1000, hence 4096.
        Assert.Equal(6, Drawn.Chunk(4).Select(quad => quad[0].Texture).Distinct().Count());
        Assert.Equal(4096, World.Screen.Atlas.Size);
    }

    [Fact]
    public void A_sprite_that_cannot_be_drawn_spoils_no_other()
    {
        var red = new Sprite("red", new Vector2(8), (canvas, _) => canvas.DrawColor(SKColors.Red));
        Show(new Element { Children = [new Image(Sprite.FromOutline("broken", "no path", 24)), new Image(red)] });
        using var picture = new AtlasPicture(World.Screen.Atlas);

        picture.Paint();

        // The red image is the last child, so the last vertex is one of its corners. Texture
        // coordinates count pixels of the atlas, and a pixel takes four bytes in a line, hence the
        // factor of 4.
        var corner = Drawn[^1].Texture;
        Assert.Equal([255, 0, 0, 255], picture.Lines((int)corner.Y, (int)corner.Y + 1).Slice((int)corner.X * 4, 4).ToArray());
        Assert.Single(TakeLog());
    }

    private sealed class Counted : Graphic
    {
        public int Drawings { get; private set; }

        protected override void Draw(Pen pen) => Drawings++;
    }

    private sealed class Ground : Graphic
    {
        protected override void Draw(Pen pen) => pen.Cover(pen.Area, Colour.Black, Colour.White);
    }

    private sealed class Broken : Graphic, IContent
    {
        public float Measure(int axis, float width) => throw new InvalidOperationException();

        protected override void Draw(Pen pen) => throw new InvalidOperationException();
    }
}
