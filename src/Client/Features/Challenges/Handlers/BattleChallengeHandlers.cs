/*
 * Turns battle signals into challenge progress. The base class subscribes in Setup, asks
 * CheckConditions about each signal and then calls SendEvent, so a class here overrides only the
 * step in which it differs. Without an override, each signal counts as 1 and carries no parameter.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Counts battles fought to the end.</summary>
[ChallengeHandler(ChallengeType.EndBattle)]
public sealed class EndBattleChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<BattleFinishedSignal>(sender, def)
{
    /// <summary>
    /// Win or loss makes no difference; only fleeing keeps a battle from counting.
    /// </summary>
    protected override bool CheckConditions(BattleFinishedSignal signal) => !signal.FledBattle;
}

/// <summary>Counts captured control points.</summary>
[ChallengeHandler(ChallengeType.CaptureControlPoint)]
public sealed class CaptureControlPointsChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<CheckpointCapturedByLocalPlayerSignal>(sender, def);

/// <summary>Counts ability uses.</summary>
[ChallengeHandler(ChallengeType.UseAbility)]
public sealed class UseAbilityChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<AbilityUsedSignal>(sender, def)
{
    /// <summary>
    /// The ability's id goes along so that the rules can limit a challenge to one ability.
    /// </summary>
    protected override void SendEvent(AbilityUsedSignal signal) => Send(1, ItemIdParameter(signal.AbilityItemId));
}

/// <summary>Counts first kills of a battle.</summary>
[ChallengeHandler(ChallengeType.GetFirstBlood)]
public sealed class GetFirstBloodChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<LocalPlayerKillScoredSignal>(sender, def)
{
    protected override bool CheckConditions(LocalPlayerKillScoredSignal signal) => signal.FirstBlood;
}

/// <summary>Reports each kill with the length of its streak.</summary>
[ChallengeHandler(ChallengeType.GetKillStreak)]
public sealed class GetKillStreakChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<LocalPlayerKillScoredSignal>(sender, def)
{
    /// <summary>
    /// The streak is a parameter and not the amount: a kill with a KillerStreak of 3 sends amount 1
    /// and the value "3".
    /// </summary>
    protected override void SendEvent(LocalPlayerKillScoredSignal signal) =>
        Send(1, new ChallengeParameter(ChallengeParameterType.KillStreakAmount, $"{signal.KillerStreak}"));
}
