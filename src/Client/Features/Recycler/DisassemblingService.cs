/*
 * Compares a batch of owned items with what the player has to choose a warning, and recycles a
 * batch through one shared-logic command. The two steps are separate: Disassemble does not consult
 * CheckDisassembleWarnings, so the caller has to ask the player first. Signals go out only after
 * the command has succeeded.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using QV.UI;

namespace Brakmoor.Client.Features;

/// <summary>The recycler: says what owned items return and when to warn the player, and disassembles them.</summary>
public sealed class DisassemblingService
{
    public const string RequiredLevelKey = "recycle_required_level";

    /// <summary>
    /// The limit itself passes: rarity 3 gives no warning, rarity 4 does.
    /// </summary>
    private const int MaxRarityWithoutWarning = 3;

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly NotificationService _NotificationService = null!;
    [Dependency] private readonly PlayerLevelManagementService _PlayerLevel = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly RemoteConfigService _RemoteConfig = null!;
    [Dependency] private readonly DisassembleModule _DisassembleModule = null!;

    public bool IsRecyclerUnlocked => _PlayerLevel.CurrentLevel >= RequiredLevel;

    /// <summary>
    /// Read from the remote configuration on each use, so the unlock check and the lock text follow
    /// its current value.
    /// </summary>
    private int RequiredLevel => _RemoteConfig.GetValue<int>(RequiredLevelKey);

    public string FormatRecyclerLockText(string localizationKey) => _Localization.Format(localizationKey, RequiredLevel);

    public List<InventoryItemData> GetDisassemblePrice(string itemOwnedId) => _DisassembleModule.GetDisassemblePrice(itemOwnedId);

    /// <summary>The first type in the batch of which nothing would be left decides; otherwise the rarity does.</summary>
    public DisassemblingWarning CheckDisassembleWarnings(IReadOnlyList<InventoryItemDescriptor> descriptors)
    {
        foreach (var (type, count) in descriptors.CountBy(item => item.ItemDef.ItemType))
        {
            // With two weapons owned, a batch of both gives 2 >= 2 and warns, while a batch of one
            // does not. Types without a warning of their own are skipped before anything is
            // counted.
            if (WarningForLast(type) is { } warning && count >= _ItemsService.GetItemStates(type).Count())
                return warning;
        }

        bool isRare = descriptors.Any(item => item.ItemDef.Rarity > MaxRarityWithoutWarning);
        return isRare ? DisassemblingWarning.Rarity : DisassemblingWarning.NoWarning;
    }

    /// <summary>Refuses an empty batch, and one with an item that is in use or no longer owned; the rules would accept them.</summary>
    public bool Disassemble(IReadOnlyList<InventoryItemDescriptor> itemDescriptors)
    {
        // All is true for an empty list, so the count needs its own check.
        if (itemDescriptors.Count == 0 || !itemDescriptors.All(_ItemsService.IsSpare))
            return false;

        // The command takes each item id once, with the owned instances listed under it: two of A
        // and one of B become the ids A and B, with two instance ids under A. ToList keeps the
        // groups for the signal after the command.
        var groups = itemDescriptors.GroupBy(item => item.ItemDef.Id).ToList();
        var instances = new TransactionDataContainer();
        foreach (var group in groups)
            instances.Add(group.Key, new OwnedItemIdData(group.Select(item => item.Id).ToList()));
        string[] itemIds = [.. groups.Select(group => group.Key)];
        if (!_NotificationService.RunSilently(() => SharedLogicCommand.DisassembleModule.DisassembleItems(itemIds, instances)))
            return false;

        // One signal sums up the batch, with the count and highest level for each item id. The
        // loop after it fires once for each instance, so two of A give two signals.
        _SignalBus.FireSignal(new ItemsDisassembledSignal(
            groups.ConvertAll(group => new ItemsDisassembledSignal.Item(group.Key, group.Count(), group.Max(item => item.Level)))));
        foreach (var item in itemDescriptors)
            _SignalBus.FireSignal(new ItemDisassemledSignal(item.ItemDef.Id));
        return true;
    }

    private static DisassemblingWarning? WarningForLast(ItemType type) => type switch
    {
        ItemType.Chassis => DisassemblingWarning.LastVehicle,
        ItemType.Weapon => DisassemblingWarning.LastWeapon,
        ItemType.Suspension => DisassemblingWarning.LastSuspension,
        _ => null,
    };
}
