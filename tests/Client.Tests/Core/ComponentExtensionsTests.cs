/*
 * Checks that signal subscriptions made through a component follow its life: each test fires
 * numbered signals around a change of state and compares the numbers that reached the shared list.
 */
namespace Brakmoor.Client.Tests.Core;

public sealed class ComponentExtensionsTests : GameTest
{
    private readonly List<int> _heard = [];

    [Theory, InlineData(true), InlineData(false)]
    public void A_subscription_ends_with_its_component_even_if_that_was_never_active(bool isActive)
    {
        var listener = World.Add(new Element { IsActive = isActive });
        listener.Listen<int>(_heard.Add);

        Bus.FireSignal(1);
        listener.Destroy();
        // The frame after Destroy comes before the next signal, so the test demands silence only
        // once that frame has run.
        Step();
        Bus.FireSignal(2);

        Assert.Equal([1], _heard);
    }

    [Fact]
    public void ListenWhileEnabled_ignores_signals_while_the_component_is_disabled()
    {
        var listener = World.Add(new Element());
        listener.ListenWhileEnabled<int>(_heard.Add);

        Bus.FireSignal(1);
        listener.IsActive = false;
        Bus.FireSignal(2);
        listener.IsActive = true;
        Bus.FireSignal(3);
        listener.Destroy();
        Step();
        Bus.FireSignal(4);

        Assert.Equal([1, 3], _heard);
    }
}
