using System.Globalization;
using MorvelLib.SharedLogic.Modules;

namespace Common.Core.Features.Perks;

/// <summary>An active perk and the parameter of its row.</summary>
public readonly record struct PerkDescriptor(string PerkId, string Parameter);

/// <summary>Lists the player's perks, describes their bonuses and announces new ones.</summary>
public sealed class PerksService : ILoadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly PerkModule _PerkModule = null!;
    [Dependency] private readonly Dictionary<string, PerkDef> _PerkDefsDict = null!;

    public List<PerkDescriptor> ActivePerks =>
        [.. _PerkModule.ActivePerksCopy.Select(perk => new PerkDescriptor(perk.ItemId, FindDef(perk.ItemId)?.Parameter ?? ""))];

    public void Load() => _PerkModule.PerkAttached.Subscribe(OnPerkAttached);

    /// <summary>The short bonus text on a perk's card, such as "+15%".</summary>
    public string GetPerkParameterDescription(string itemId) => FindDef(itemId) switch
    {
        { Type: "WorkshopSlotUnlock" } => "+1",
        { Type: "MaxTicketsCountIncrease" } perk => $"+{perk.Parameter}",
        { Type: "DisassembleGearsBoost" } perk => $"+{(int)(float.Parse(perk.Parameter, CultureInfo.InvariantCulture) * 100)}%",
        _ => "1",
    };

    private PerkDef? FindDef(string perkId) => _PerkDefsDict.GetValueOrDefault(perkId);

    private void OnPerkAttached(string perkId)
    {
        _SignalBus.FireSignal(new PerkAttachedSignal());
        _SignalBus.FireSignal(new ItemEquipChangedSignal(perkId, ItemType.Perk, Equipped: true, Slot: "perk", UnitId: ""));
    }
}
