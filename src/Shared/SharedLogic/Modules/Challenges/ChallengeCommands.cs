/*
 * Carries the arguments of the challenge commands: an event to count, or a challenge's id.
 */
using MorvelLib.SharedLogic.Modules;

namespace S;

[Record]
public sealed class ChallengeModule_AddProgress
{
    [Key(1)] public ChallengeEvent? challengeEvent { get; set; }
}

[Record]
public sealed class ChallengeModule_ForceCompleteChallenge
{
    [Key(1)] public string? challengeId { get; set; }
}
