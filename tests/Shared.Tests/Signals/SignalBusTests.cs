namespace Brakmoor.Shared.Tests.Signals;

public sealed class SignalBusTests
{
    private readonly SignalBus _bus = new();
    private string _heard = "";

    [Theory]
    [InlineData("+A +B +C", "ABC")]
    [InlineData("+A +B +C -B +D", "ADC")]
    [InlineData("+A +B +C -B -A +D +E", "DEC")]
    [InlineData("+A -B -A", "")]
    public void A_new_listener_takes_the_place_that_was_freed_last(string changes, string order)
    {
        Change(changes);

        Assert.Equal(order, Fire());
    }

    [Theory]
    [InlineData("-B", "A")]
    [InlineData("+C", "ABC")]
    [InlineData("+C -C", "AB")]
    [InlineData("-B -A +B +A", "BA")]
    public void Changes_inside_a_firing_wait_for_its_end(string changes, string nextTime)
    {
        Listen("A", once: () => Change(changes));
        Listen("B");

        Assert.Equal("AB", Fire());
        Assert.Equal(nextTime, Fire());
    }

    [Fact]
    public void Changes_inside_a_nested_firing_wait_for_the_outermost()
    {
        Listen("A", once: () => _bus.FireSignal(new Signal<int>()));
        Listen("B", once: () => Change("-C +D"));
        Listen("C");

        Assert.Equal("AABCBC", Fire());
        Assert.Equal("ABD", Fire());
    }

    [Fact]
    public void An_owner_that_leaves_during_a_firing_leaves_other_types_at_once()
    {
        _bus.Subscribe<Signal<string>>(_ => _heard += "other", Owner("B"));
        Listen("A", once: () =>
        {
            _bus.FireSignal(new Signal<string>());
            _bus.UnSubscribeFromAll(Owner("B"));
            _bus.FireSignal(new Signal<string>());
        });
        Listen("B");

        Assert.Equal("AotherB", Fire());
        Assert.Equal("A", Fire());
    }

    [Fact]
    public void A_failing_listener_ends_the_firing_but_leaves_the_bus_usable()
    {
        Listen("A", once: () =>
        {
            Change("+C");
            throw new IOException();
        });
        Listen("B");

        Assert.Throws<IOException>(() => Fire());
        Assert.Equal("A", _heard);

        Change("+D");
        Assert.Equal("ABCD", Fire());
    }

    [Fact]
    public void A_second_subscription_is_refused_to_whoever_asks_for_it()
    {
        Listen("A", once: () =>
        {
            Change("+B");
            Assert.Throws<ArgumentException>(() => Change("+B"));
            Change("+C");
        });

        Assert.Throws<ArgumentException>(() => Change("+A"));
        Assert.Equal("A", Fire());
        Assert.Equal("ABC", Fire());
    }

    [Fact]
    public void Owners_are_told_apart_by_identity_and_buses_share_nothing()
    {
        _bus.Subscribe<Signal<int>>(_ => _heard += "1", new Version(1, 0));
        _bus.Subscribe<Signal<int>>(_ => _heard += "2", new Version(1, 0));
        new SignalBus().Subscribe<Signal<int>>(_ => _heard += "3", this);

        Assert.Equal("12", Fire());
    }

    private static object Owner(string name) => string.Intern(name);

    private string Fire()
    {
        _heard = "";
        _bus.FireSignal(new Signal<int>());
        return _heard;
    }

    private void Listen(string name, Action? once = null)
    {
        _bus.Subscribe<Signal<int>>(Hear, Owner(name));

        void Hear(Signal<int> signal)
        {
            _heard += name;
            Interlocked.Exchange(ref once, null)?.Invoke();
        }
    }

    /// <summary>"+A" subscribes the owner A, "-A" unsubscribes it.</summary>
    private void Change(string changes)
    {
        foreach (string change in changes.Split(' '))
        {
            if (change[0] == '+')
                Listen(change[1..]);
            else
                _bus.UnSubscribe<Signal<int>>(Owner(change[1..]));
        }
    }

    private readonly record struct Signal<T>;
}
