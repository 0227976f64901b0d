using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Markers;

/// <summary>A milestone of the rewards track.</summary>
public sealed class BPPointsMarkerData : MarkerData
{
    public int Level { get; set; }
    public int RequiredPoints { get; set; }

    /// <summary>1 once the track's fill has passed it.</summary>
    public float CompleteAnimationFraction { get; set; }
}

/// <summary>The offer to buy a level.</summary>
public sealed class BPPurchasePointsMarkerData : MarkerData
{
    /// <summary>In hard currency.</summary>
    public int Price { get; set; }

    public bool PurchaseAllowed { get; set; }
    public float ShowAnimationFraction { get; set; }
}

/// <summary>A reward of the track.</summary>
public sealed class BPRewardMarkerData : MarkerData
{
    public BattlePassRewardDef RewardDef { get; set; } = null!;
    public bool Claimed { get; set; }

    /// <summary>1 once the player's level and pass allow to claim it.</summary>
    public float ExpandAnimationFraction { get; set; }

    /// <summary>1 once it has been claimed.</summary>
    public float GatherAnimationFraction { get; set; }

    /// <summary>Claims the reward, and returns whether that succeeded.</summary>
    public Func<bool>? OnTryGatherReward { get; set; }
}
