/*
 * Checks small interface tools: a word filter, picture loading, a link button and a number that
 * counts up. The tests of components add them to World and let frames pass where loading or
 * counting takes time.
 */
using Brakmoor.Client.Toolbox;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Engine.Graphics;
using MorvelLib.UI;

namespace Brakmoor.Client.Tests.Toolbox;

public sealed class UiToolboxTests : GameTest
{
    /// <summary>
    /// Without the hyphen, the 0 and the space the first word is a bad one. The third merely
    /// contains one inside a longer word, so it passes, as does empty text.
    /// </summary>
    [Theory]
    [InlineData("Bol-l0 ocks", true)]
    [InlineData("МУДАК", true)]
    [InlineData("Scunthorpe", false)]
    [InlineData("", false)]
    public void Only_whole_bad_words_are_recognised_also_with_other_characters_between(string word, bool isBad) =>
        Assert.Equal(isBad, BadWordsFilter.IsBadWord(word));

    [Fact]
    public void A_preloaded_picture_shows_at_once_and_a_broken_one_never()
    {
        World.Resources.AddAsset("good", () => new FileAsset(Texture.Paint(2, (_, _) => Vector4.UnitX + Vector4.UnitW).ToPng()));
        World.Resources.AddAsset("bad", () => new FileAsset([1, 2, 3]));
        World.Add(new TexturePreloader("good.png"));
        var broken = World.Add(new RawImage { Components = [new RawImageLoader("bad.png")] });
        Step(5);

        // No frame passes after this, so the texture can only come from what was preloaded during
        // the five frames before.
        var image = World.Add(new RawImage { Components = [new RawImageLoader("good.png")] });

        Assert.Equal((new Colour(0xFF0000), Colour.White), (image.Texture![0, 0], image.Colour));
        Assert.Equal((null, new Colour(0x000000)), (broken.Texture, broken.Colour));
        Assert.Contains("bad.png", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void A_link_button_opens_its_page()
    {
        Uri? opened = null;
        // Takes the place of a browser and records the address, so that the test opens nothing.
        World.Application.Browser = address => opened = address;
        var button = World.Add(new Pressable { Components = [new OpenURLButton("https://brakmoor.example/")] });
        Step();

        button.Click();

        Assert.Equal(new Uri("https://brakmoor.example/"), opened);
    }

    [Fact]
    public void A_number_counts_up_and_the_text_then_looks_as_before()
    {
        var text = new Title { Colour = Hue.Gorse };
        var half = Curve.Linear((0, 0), (1, 0.5f));
        var display = new PowerSlapDisplay(text, half, half, half);
        text.Components = [display];
        World.Add(text);

        display.Prepare(250);
        display.Display();
        World.Run(0.5f);
        // After half a second the curve stands at 0.25, and 250 * 0.25 = 62.5.
        Assert.InRange(int.Parse(text.Value), 55, 70);

        World.Run(0.6f);
        // The curves end at 0.5, so the full number, the colour and the scale must be put in place
        // at the end and cannot be the curves' last values.
        Assert.Equal(("250", Hue.Gorse, Vector3.One), (text.Value, text.Colour, text.Box.LocalScale));
    }
}
