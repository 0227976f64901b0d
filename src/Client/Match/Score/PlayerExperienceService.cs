/*
 * Makes a newcomer's first battles easier by comparing the count of finished battles with the
 * limits in the configuration. Two properties tell whether the count is still low enough for
 * bot-only battles and for the bots' prefix, and GetDifficultyCoeffs weakens the bots on both
 * sides. With LockUserExperience set, the count is ignored and both sides get the full
 * coefficients.
 */
using Brakmoor.Client.Match;
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;

namespace MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

/// <summary>Chooses the opponents' kind and strength from the number of finished battles.</summary>
public sealed class PlayerExperienceService
{
    /// <summary>
    /// Keeps allied coefficients above zero, however small the configured multiplier is.
    /// </summary>
    private const float WeakestAlly = 0.01f;

    [Dependency] private readonly BattleRewardService _BattleRewardService = null!;
    [Dependency] private readonly DeveloperService _DeveloperService = null!;

    public bool BotsOnly => !_DeveloperService.LockUserExperience && BattlesCount < Config.BotOnlyBattles;

    public bool BotsPrefix => !_DeveloperService.LockUserExperience && BattlesCount < Config.BotPrefixFirstMatchesCount;

    private static FirstPlayerExperienceConfig Config => FirstPlayerExperienceConfig.Instance;

    private int BattlesCount => _BattleRewardService.BattlesCount;

    public void GetDifficultyCoeffs(out BotsCoefficients allied, out BotsCoefficients enemy)
    {
        allied = enemy = BotsCoefficients.Full;
        var config = Config;
        // This exit also covers a configured count of zero, so the division below has a positive
        // divisor.
        if (_DeveloperService.LockUserExperience || BattlesCount >= config.FirstExperienceBattlesCount)
            return;

        // The cast keeps the fraction: 3 battles of 10 evaluate the curve at 0.3, where integer
        // division would give 0. The clamp holds an overshooting curve within the range.
        float way = MathX.Clamp(config.DifficultyCurve.Evaluate((float)BattlesCount / config.FirstExperienceBattlesCount), 0, 1);
        enemy = new BotsCoefficients(float.Lerp(config.MinHealthCoeff, 1, way), float.Lerp(config.MinDamageCoeff, 1, way));
        // Allies are derived from the enemy values, so they follow the same curve: an enemy health
        // of 0.5 with a multiplier of 0.8 gives 0.4.
        allied = new BotsCoefficients(
            MathX.Clamp(enemy.HealthCoefficient * config.AlliedMinHealthCoeffMultiplier, WeakestAlly, 1),
            MathX.Clamp(enemy.DamageCoefficient * config.AlliedMinDamageCoeffMultiplier, WeakestAlly, 1));
    }
}
