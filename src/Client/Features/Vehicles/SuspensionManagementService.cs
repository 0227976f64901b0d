using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;

namespace Brakmoor.Client.Features;

/// <summary>The player's suspensions, and which vehicle each carries.</summary>
public sealed class SuspensionManagementService() : PartManagementService(ItemType.Suspension)
{
    [Dependency] private readonly Dictionary<string, SuspensionDef> _SuspensionDefs = null!;
    [Dependency] private readonly SuspensionModule _SuspensionModule = null!;

    public IReadOnlyList<SuspensionState> OwnedSuspensionsCopy => [.. _SuspensionModule.OwnedSuspensionsCopy.Select(part => part.Copy())];

    protected override IEnumerable<EquipmentState> Owned => _SuspensionModule.OwnedSuspensionsCopy.Where(IsDefined);

    protected override ScheduledAction<string> Added => _SuspensionModule.SuspensionAdded;

    public SuspensionDef GetSuspensionDef(string suspensionType) => _SuspensionDefs[suspensionType];

    public bool SuspensionEquipped(string ownedId) => _SuspensionModule.IsEquipped(ownedId);

    /// <summary>Returns the owned id of the vehicle, or an empty string if the suspension is not fitted.</summary>
    public string GetOwnerId(string suspensionOwnerId) => _SuspensionModule.GetSuspensionEquippedVehicle(suspensionOwnerId);

    public override SuspensionState? GetState(string? itemOwnedId) =>
        _SuspensionModule.GetSuspension(itemOwnedId) is { } suspension && IsDefined(suspension) ? suspension.Copy() : null;

    public override bool IsEquipped(string ownedId) => SuspensionEquipped(ownedId);

    private bool IsDefined(SuspensionState suspension) => _SuspensionDefs.ContainsKey(suspension.ItemId);
}
