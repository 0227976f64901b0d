using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;

namespace MorvelLib.SharedLogic.StateUpgrading;

/// <summary>The mega chest became twelve times as expensive, so the player's points are multiplied to match.</summary>
internal sealed class StateUpgrader3MegaChest : IStateUpgrader
{
    private const int PointsAddedForEach = 11;

    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;

    public int TargetStateId => 3;

    public void UpgradeState()
    {
        long added = _ItemRoutingModule.GetItemCount(ItemsConstants.CurrencyMegaKeys) * PointsAddedForEach;
        if (added > 0)
            _ItemRoutingModule.AddItem(new InventoryItemData(ItemsConstants.CurrencyMegaKeys, int.CreateSaturating(added)));
    }
}
