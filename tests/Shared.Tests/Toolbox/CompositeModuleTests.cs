/*
 * Checks that composites handing SerializedState on from one to the next keep one id counter per
 * name. Host builds each on the container of the same TestPlayer and calls OnInjected before any
 * state is made or loaded.
 */
using Brakmoor.Shared.Tests.SharedLogic;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Shared.Tests.Toolbox;

public sealed class CompositeModuleTests
{
    private readonly TestPlayer _player = new();

    [Fact]
    public void Each_name_has_its_own_state_and_that_of_an_absent_name_is_kept()
    {
        var first = Host("a", "b");
        first.MakeDefaultState();
        first["a"].AllocateId();
        first["b"].AllocateId();
        first["b"].AllocateId();

        var second = Host("a", "c");
        second.SerializedState = first.SerializedState;
        var third = Host("a", "b", "c");
        third.SerializedState = second.SerializedState;

        // Ids count up from 0, so a continues at 1 after one allocation and b at 2 after two,
        // although second has no b. No earlier state holds c.
        Assert.Equal(("1", "2", "0"), (third["a"].AllocateId(), third["b"].AllocateId(), third["c"].AllocateId()));
    }

    private Copies<IdAllocationModule> Host(params string[] names)
    {
        var counters = new Copies<IdAllocationModule>(names) { Container = _player.Engine.Container };
        counters.OnInjected();
        return counters;
    }

    // Generic, so that the engines of other tests do not take it for one of their modules.
    private sealed class Copies<T>(string[] names) : CompositeModule<T> where T : ISharedLogicModule
    {
        public T this[string name] => Modules[name];

        protected override IEnumerable<string> GetModuleNames() => names;
    }
}
