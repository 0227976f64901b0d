using System.Reflection;
using CommonProtocol.Constants;
using MorvelLib.ClientConfig;
using MorvelLib.SaveSystem;
using MorvelLib.SharedLogicBase;
using MorvelLib.SharedLogicClient;
using S;

namespace Brakmoor.Client.Tests.Backend;

public sealed class CommandProcessorTests : PlayerTest
{
    private int _saves;

    public CommandProcessorTests() => Processor.OnSyncFinished += () => _saves++;

    private static CommandProcessor Processor => SharedLogicCommand.CommandProcessor;

    [Theory]
    [InlineData("{}", 1)]
    [InlineData("""{ "DontPackMultipleCommands": true }""", 2)]
    [InlineData("""{ "CommandsBatchSize": 3 }""", 0)]
    [InlineData("""{ "CommandsSyncTimeout": 60 }""", 0)]
    public void Two_commands_of_one_frame_are_saved_as_the_configuration_says(string config, int saves)
    {
        Game.Get<Config>().MergeWith(config);

        Earn();
        Earn();
        Game.Step(5);

        Assert.Equal(saves, _saves);
        Assert.False(Game.Get<IStorage>().IsHaveAnyCommands);
    }

    [Fact]
    public void Commands_wait_in_memory_while_saving_is_not_allowed()
    {
        Processor.SyncAllowed = false;
        Earn();
        Game.Step();
        Assert.Equal(0, _saves);

        Processor.SyncAllowed = true;
        Assert.Equal(Rules.SerializedState, Game.Get<IStorage>().UserProfile);
    }

    [Fact]
    public void A_listener_may_issue_a_command_after_another_but_not_inside_it()
    {
        int serial = Rules.CommandSerialNumber;
        Game.Get<SignalBus>().Subscribe<ItemAddedSignal>(_ => SharedLogicCommand.AccountInfoModule.SetRateUsState(1), this);
        Earn();
        Assert.Equal(serial + 2, Rules.CommandSerialNumber);

        Processor.OnCommandProcessed += Earn;
        var failure = Assert.Throws<InvalidOperationException>(Earn);

        Assert.Equal(Rules.PlayerId.ToString(), failure.Message);
        Assert.StartsWith("You can't call Shared Logic command during", failure.InnerException?.Message);
        Assert.Single(Game.Log.TakeErrors());
    }

    [Fact]
    public void A_blocked_processor_runs_nothing()
    {
        byte[] state = Rules.SerializedState;
        Processor.BlockedUntilGameRestart = true;

        Assert.False(SharedLogicCommand.BattlePassModule.TryToStartSeasonSwitch());
        Assert.Equal(state, Rules.SerializedState);
    }

    [Fact]
    public void The_services_allocate_nothing_while_nothing_happens()
    {
        Game.RunFor(5);

        Assert.Equal(0, Allocations.Of(() => Game.RunFor(5)));
    }

    [Fact]
    public void Every_command_of_the_rules_has_its_method_in_the_facade()
    {
        const BindingFlags declared = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var commands = typeof(CommandContainer).Assembly.GetTypes().SelectMany(type => type.GetMethods(declared))
            .Where(method => method.IsDefined(typeof(SharedCommandAttribute)));
        var facade = typeof(SharedLogicCommand).GetNestedTypes()
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public));

        Assert.Equal(commands.Select(Signature).Order(), facade.Select(Signature).Order());

        static string Signature(MethodInfo method) => $"{method.DeclaringType?.Name} {method}";
    }

    private static void Earn() => PlayerScript.Give(ItemsConstants.CurrencySoft, 10);
}
