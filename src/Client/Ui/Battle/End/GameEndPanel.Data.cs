using GameServerProtocol.Sources.Snapshots;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;
using MorvelLib.SharedLogicClient.Gameplay.Rewards;

namespace Brakmoor.Client.Ui.Battle;

// What the panel is opened with.
public sealed partial class GameEndPanel
{
    /// <summary>The result of the battle for the local player.</summary>
    public readonly record struct GameEndSetupData(RewardListing Rewards, PlayerScoreCounter Score, bool IsVictory, GameEndReason Reason)
    {
        /// <summary>Neither team has won. It counts as not won, and is only told in other words.</summary>
        public bool IsDraw { get; init; }
    }

    /// <summary>With it, the panel offers the next battle.</summary>
    public sealed class BattleRestartSetupOption;

    /// <summary>What a rating battle did to the player's rating.</summary>
    public sealed record RatingChangeInfo(int RatingChange, int FinalRating)
    {
        public int InitialRating => FinalRating - RatingChange;
    }
}
