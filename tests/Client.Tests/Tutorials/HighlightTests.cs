/*
 * Checks that highlighting lifts an element above what covers it, makes it usable only if asked
 * to, and gives its canvas back unchanged.
 */
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tests.Tutorials;

public sealed class HighlightTests : GameTest
{
    [Theory, InlineData(true), InlineData(false)]
    public void A_highlighted_button_is_reached_through_the_overlay_only_if_it_may_be_used(bool enableControl)
    {
        var button = new Button("Go") { Width = 200, Height = 80 };
        World.Add(new Canvas { Children = [button] });
        // Fills the screen at order 999, so a button that can be reached was lifted above that by
        // the highlight's default order.
        World.Add(new Canvas { Order = 999, Children = [new Button("Overlay") { Width = 1920, Height = 1080 }] });

        button.SceneObject.HighlightUIElement(highlight: true, enableControl);
        Step();
        Assert.Equal(enableControl, new UiDriver(World).CanReach(button));

        button.SceneObject.HighlightUIElement(highlight: false);
        Step();
        Assert.False(new UiDriver(World).CanReach(button));
    }

    [Fact]
    public void A_button_can_be_lifted_out_of_a_card_that_is_only_shown()
    {
        Button lifted = new("Go") { Left = 0, Width = 200, Height = 80 }, other = new("Stop") { Right = 0, Width = 200, Height = 80 };
        // The second button sits in a canvas of its own, so keeping the card out of use has to
        // work for nested canvases too.
        var card = new Panel { Width = 600, Height = 200, Children = [lifted, new Canvas { Children = [other] }] };
        World.Add(new Canvas { Children = [card] });
        World.Add(new Canvas { Order = 900, Children = [new ClickBlocker()] });

        card.SceneObject.HighlightUIElement(highlight: true, enableControl: false, sortingOrder: 999);
        // Leaves enableControl at its default, so this button can be used although the card around
        // it cannot.
        lifted.SceneObject.HighlightUIElement(highlight: true);
        Step();

        Assert.True(new UiDriver(World).CanReach(lifted));
        Assert.False(new UiDriver(World).CanReach(other));
    }

    [Fact]
    public void An_element_keeps_the_canvas_that_it_had()
    {
        var canvas = World.Add(new Canvas { Order = 5 });

        canvas.SceneObject.HighlightUIElement(highlight: true);
        // This call finds an order that the first one has already changed. What is restored at the
        // end must still be 5 and no value in between.
        canvas.SceneObject.HighlightUIElement(highlight: true, sortingOrder: 1150);
        canvas.SceneObject.HighlightUIElement(highlight: false);

        Assert.True(canvas is { IsDestroyed: false, Order: 5, OverridesOrder: false });
    }
}
