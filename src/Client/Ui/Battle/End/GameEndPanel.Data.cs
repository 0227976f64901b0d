using GameServerProtocol.Sources.Snapshots;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;
using MorvelLib.SharedLogicClient.Gameplay.Rewards;

namespace Brakmoor.Client.Ui.Battle;

// The panel's setup data.
public sealed partial class GameEndPanel
{
    /// <summary>The result of the battle for the local player.</summary>
    public readonly record struct GameEndSetupData(RewardListing Rewards, PlayerScoreCounter Score, bool IsVictory, GameEndReason Reason)
    {
        /// <summary>Neither team has won. Counts as a defeat, with different wording.</summary>
        public bool IsDraw { get; init; }
    }

    /// <summary>If present, the panel offers the next battle.</summary>
    public sealed class BattleRestartSetupOption;

    /// <summary>What a rating battle did to the player's rating.</summary>
    public sealed record RatingChangeInfo(int RatingChange, int FinalRating)
    {
        public int InitialRating => FinalRating - RatingChange;
    }
}
