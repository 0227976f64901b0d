/*
 * Checks small UI helpers, from fades and layout to palette lookup, hexadecimal colours and cached
 * translations. The constructor puts one canvas with a single element carrying `_group` into the
 * world; the fade tests drive that group, while the layout tests hang their own elements below the
 * canvas. Tests that depend on time advance it themselves with World.Run or Step before they
 * assert.
 */
using Brakmoor.Client.Toolbox;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.Utils;

namespace Brakmoor.Client.Tests.Core;

public sealed class UiHelperTests : GameTest
{
    private readonly CanvasGroup _group = new();
    private readonly Canvas _canvas;

    public UiHelperTests() => _canvas = World.Add(new Canvas { Children = [new Element { Components = [_group] }] });

    [Fact]
    public void A_fade_takes_its_full_duration_from_any_alpha_and_then_destroys_the_element()
    {
        _group.Alpha = 0.5f;

        // After half the duration, half of the starting alpha is left: 0.5 × 0.5 = 0.25. A fixed
        // rate of 1 per second would already have reached 0.
        _group.FadeAndKill(1);
        World.Run(0.5f);
        Assert.Equal(0.25, _group.Alpha, 0.01);

        World.Run(0.6f);
        Assert.False(_group.IsAlive());
    }

    [Theory]
    [InlineData(false, 1, 1)]
    [InlineData(true, 0, 1)]
    [InlineData(true, 1, 0)]
    public void An_element_that_cannot_fade_is_destroyed_at_once(bool isActive, float alpha, float duration)
    {
        _canvas.IsActive = isActive;
        _group.Alpha = alpha;

        _group.FadeAndKill(duration);
        Step();

        Assert.False(_group.IsAlive());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_group_fades_in_and_out_while_the_game_is_paused(bool show)
    {
        World.Clock.Scale = 0;
        _group.SceneObject.IsActive = !show;

        // The routine runs on the canvas because the group's own object starts inactive when
        // `show` is true. With the clock scale at 0, it can progress only on time that ignores the
        // scale.
        _canvas.StartRoutine(UIAnimationTools.ActivateCanvasGroup(_group, show, 1));
        World.Run(0.5f);
        Assert.Equal(0.5, _group.Alpha, 0.03);

        World.Run(0.6f);
        Assert.Equal((show, show ? 1 : 0), (_group.SceneObject.IsActive, _group.Alpha));
    }

    [Fact]
    public void Fill_sets_the_share_of_the_parents_width()
    {
        var bar = new Image { Inset = 0 };
        _canvas.SceneObject.AddChild(new Element { Width = 300, Height = 20, Children = [bar] });

        bar.Fill(0.5f);

        Assert.Equal(150, bar.Width);
    }

    /// <summary>
    /// At 1819 the right edge lies at 1919 and counts as visible; at 1820 it lies at 1920 and does
    /// not.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(-1, false)]
    [InlineData(1819, true)]
    [InlineData(1820, false)]
    public void Only_an_element_that_is_completely_on_the_screen_is_visible(float left, bool isVisible)
    {
        var element = _canvas.SceneObject.AddChild(new Element { Left = left, Width = 100, Height = 100 });

        Assert.Equal(isVisible, element.Box.IsVisible());
    }

    [Theory]
    [InlineData(350, 110)]
    [InlineData(60, 60)]
    public void Cells_stretch_to_fill_their_grid(float width, float cellWidth)
    {
        var cell = new Element();
        var grid = _canvas.SceneObject.AddChild(
            new Element { Width = 500, Height = 100, Gap = 10, Components = [new UIGridSizeFitter(new Vector2(100))], Children = [cell] });

        // At 350, three cells of 100 and two gaps of 10 fit but a fourth cell does not, so a cell
        // gets (350 - 20) / 3 = 110. At 60 the single column shrinks below 100.
        grid.Width = width;
        Step(2);

        Assert.Equal(cellWidth, cell.Width);
    }

    [Fact]
    public void A_graphic_takes_its_colour_from_the_palette()
    {
        var image = _canvas.SceneObject.AddChild(new Image { Components = [new GraphicColor { Color = new PalleteColor("Enemy") }] });

        Assert.Equal(Hue.Enemy, image.Colour);
    }

    /// <summary>
    /// Ping and Pong form a loop; the walk has to stop there and yields Ping's own 4. A mapping to
    /// a missing name keeps the last colour found, and an unknown or null key gives 0xFF00FF.
    /// </summary>
    [Theory]
    [InlineData("Far", 3)]
    [InlineData("Ping", 4)]
    [InlineData("Dangling", 6)]
    [InlineData("Unknown", 0xFF00FF)]
    [InlineData(null, 0xFF00FF)]
    public void Palette_mappings_are_followed_to_their_end(string? key, uint rgb)
    {
        var palette = new PalleteColorConfig(
        [
            new("Far", new(1), "Near"), new("Near", new(2), "Here"), new("Here", new(3)),
            new("Ping", new(4), "Pong"), new("Pong", new(5), "Ping"), new("Dangling", new(6), "Nowhere"),
        ]);

        Assert.Equal(new Colour(rgb), palette.GetRawColor(key));
    }

    /// <summary>
    /// Zeros fill up on the right, so F00 becomes F00000, not FF0000, and a lone seventh digit 7
    /// becomes alpha 0x70. Digits after the eighth are dropped.
    /// </summary>
    [Theory]
    [InlineData("#F00", true, "F00000", 255)]
    [InlineData("[00ff0080]", true, "00FF00", 128)]
    [InlineData("1234567", true, "123456", 0x70)]
    [InlineData("1234567890", true, "123456", 0x78)]
    [InlineData(null, true, "000000", 255)]
    [InlineData("orange", false, "FFFFFF", 255)]
    public void Hexadecimal_colours_are_padded_with_zeros(string? text, bool isRead, string rgb, byte alpha) =>
        Assert.Equal((isRead, rgb, alpha), (ColorUnitls.HexToColor(text, out var colour), ColorUnitls.ColorToHex(colour), colour.Alpha));

    [Fact]
    public void A_localized_string_is_looked_up_again_only_for_another_language_or_key()
    {
        var localization = new CountingLocalization();
        Container.RegisterInstance<ILocalization>(localization);
        var text = new LocalizedString("Ok");
        Assert.Equal(["en_US Ok 1", "en_US Ok 1"], [text.Value, text.Value]);

        localization.CurrentLocale = "fr_FR";
        Assert.Equal("fr_FR Ok 2", text.Value);

        text.Key = "Cancel";
        Assert.Equal("fr_FR Cancel 3", text.Value);
    }

    private sealed class CountingLocalization : ILocalization
    {
        private int _lookUps;

        /// <summary>
        /// Subscribers are dropped, so LocalizedString gets no notice of a new language and has to
        /// compare the current locale when its value is read.
        /// </summary>
        public event Action OnChangeLocale { add { } remove { } }

        public string CurrentLocale { get; set; } = "en_US";

        public IReadOnlyList<string> Languages => [CurrentLocale];

        public string Get(string key) => $"{CurrentLocale} {key} {++_lookUps}";

        public string Format(string key, params object[] arguments) => Get(key);
    }
}
