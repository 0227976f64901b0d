namespace MorvelLib.SharedLogic.Modules;

/// <summary>What the screens ask of a challenge of any kind.</summary>
public static class ChallengeDefExtension
{
    public static string TitleLocalizationKey(this ChallengeDef def) => def is BattlePassEpicChallenge epic ? epic.TitleId : def.Id;
}
