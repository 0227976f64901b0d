namespace MorvelLib.SharedLogic.Modules;

/// <summary>Display helpers for any kind of challenge.</summary>
public static class ChallengeDefExtension
{
    public static string TitleLocalizationKey(this ChallengeDef def) => def is BattlePassEpicChallenge epic ? epic.TitleId : def.Id;
}
