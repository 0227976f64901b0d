/*
 * Adds display rewards to DivisionDef as extension properties: soft currency is rounded to whole
 * hundreds, while XP and keys are cut to integers.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>The maximum rewards of a battle in a division, as shown on screen.</summary>
public static class DivisionRewards
{
    extension(DivisionDef division)
    {
        public int MaxRatingSoftReward => ToHundreds(division.VictorySoftReward);

        public int MaxCasualSoftReward => ToHundreds(division.VictorySoftReward * division.CasualRewardCoeff);

        public int MaxRatingXPReward => (int)division.VictoryXPReward;

        public int MaxCasualXPReward => (int)(division.VictoryXPReward * division.CasualRewardCoeff);

        public int MaxRatingKeysReward => (int)division.RatingKeysReward;
    }

    /// <summary>
    /// Half-way values go to the even hundred: 250 gives 200, 350 gives 400.
    /// </summary>
    private static int ToHundreds(float amount) => (int)MathF.Round(amount / 100, MidpointRounding.ToEven) * 100;
}
