using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;

namespace Brakmoor.Client.Features;

/// <summary>The player's suspensions, and which vehicle each carries.</summary>
public sealed class SuspensionManagementService() : PartManagementService(ItemType.Suspension)
{
    [Dependency] private readonly Dictionary<string, SuspensionDef> _SuspensionDefs = null!;
    [Dependency] private readonly SuspensionModule _SuspensionModule = null!;

    public IReadOnlyList<SuspensionState> OwnedSuspensionsCopy => _SuspensionModule.OwnedSuspensionsCopy;

    protected override IEnumerable<IInventoryState> Owned => OwnedSuspensionsCopy;

    protected override ScheduledAction<string> Added => _SuspensionModule.SuspensionAdded;

    public SuspensionDef GetSuspensionDef(string suspensionType) => _SuspensionDefs[suspensionType];

    public bool SuspensionEquipped(string ownedId) => _SuspensionModule.IsEquipped(ownedId);

    /// <summary>Returns the owned id of the vehicle, or an empty string if the suspension is not fitted.</summary>
    public string GetOwnerId(string suspensionOwnerId) => _SuspensionModule.GetSuspensionEquippedVehicle(suspensionOwnerId);

    public override SuspensionState? GetState(string? itemOwnedId) =>
        _SuspensionModule.GetSuspension(itemOwnedId) is { } part && _SuspensionDefs.ContainsKey(part.ItemId) ? part : null;

    public override bool IsEquipped(string ownedId) => SuspensionEquipped(ownedId);
}
