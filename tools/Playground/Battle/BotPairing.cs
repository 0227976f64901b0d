using Brakmoor.Testing;

namespace Brakmoor.Playground;

/// <summary>The twelve bots of one battle in a series, and the rules that they play by.</summary>
internal abstract record BotPairing
{
    public abstract BattlePlan PlanFor(RunningGame game);
}
