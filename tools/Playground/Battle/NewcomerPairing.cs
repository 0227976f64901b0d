using Brakmoor.Testing;

namespace Brakmoor.Playground;

/// <summary>One of a new player's battles as the game makes it, with a bot at the wheel of the starting vehicle.</summary>
/// <param name="Played">The number of battles before this one.</param>
internal sealed record NewcomerPairing(int Player, int Played) : BotPairing
{
    /// <summary>In their very first battle a player hits only this share of what a bot would.</summary>
    private const float FirstAim = 0.5f;

    private const float AimGainedInABattle = 0.1f;

    public override BattlePlan PlanFor(RunningGame game) => new()
    {
        IsUnattended = true,
        Seed = 100 * Player + Played,
        Change = match => match.PlayersData[0].Vehicles[0].DamageCoefficient = MathF.Min(FirstAim + AimGainedInABattle * Played, 1),
    };

    public override string ToString() => $"player {Player,3}, battle {Played + 1,2}";
}
