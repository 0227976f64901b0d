/*
 * Adds two tiles, slot class and energy cost, to the stat cards of the shared item screen, and a
 * range plate to its attributes. The tiles are built once and refilled by AdoptDescriptor for each
 * weapon, while the range is worked out from the item's stats whenever the base class asks for
 * attributes.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;
using UI.Menu.VehicleManagement.Widgets;

namespace QV.UI.Menu;

/// <summary>The screen of a weapon. It adds the weapon's slot class, its energy and its range.</summary>
public sealed class WeaponManagementPanel : ItemManagementPanel
{
    [Dependency] private readonly WeaponTypeInfoConfig _WeaponTypeInfoConfig = null!;
    [Dependency] private readonly Dictionary<string, WeaponDef> _WeaponDefs = null!;

    private readonly FactTile _slotType = new(nameKey: LocalizationKeys.Slot) { Height = StatCardHeight };
    private readonly FactTile _energy = new(nameKey: "Menu/InformationWindow/Energy/Title") { Height = StatCardHeight };

    public WeaponManagementPanel() : base(ItemType.Weapon, new WeaponPreviewWidget(), FactTileStyle.Half)
    {
        _energy.Icon.Image = "energy";
        _energy.SceneObject.AddChild(new IconButton("info", 40) { Right = 12, Top = 12, IconSize = 24, Clicked = ExplainEnergy });
        // Details is ready here because the base constructor, which creates the sheet, has already
        // run.
        Details.StatCards.Children = [_slotType, _energy];
    }

    protected override string LastItemKey => "Menu/UI/SellProvibited/Weapon";

    protected override void AdoptDescriptor(InventoryItemDescriptor item)
    {
        // The base class has checked that the item is a weapon, but an id without a definition
        // would still throw.
        var weapon = _WeaponDefs[item.ItemDef.Id];
        var info = _WeaponTypeInfoConfig.GetWeaponTypeInfo(weapon.WeaponType);
        _slotType.SetIcon((info.Icon, info.Color));
        _slotType.Value.SetLocalized(LocalizationKeys.GetWeaponSlotTypeKey(weapon.WeaponType));
        _energy.Value.Number = weapon.EnergyCost;
    }

    protected override IEnumerable<ItemAttributeDescriptor> GetAttributes(InventoryItemDescriptor item) =>
        [new("range", LocalizationKeys.GetAttributeTitle("Range"), GetWeaponRangeDescription(Details.GetStats(item)), BigText: true)];

    private string GetWeaponRangeDescription(StatsController stats)
    {
        stats.TryGetStatRawValue(StatId.MinShootRange, out float min);
        stats.TryGetStatRawValue(StatId.MaxShootRange, out float max);
        // The minimum is named only if it is above 0: 10 and 50 give "10 - 50", while 0 and 50
        // give just "50". The maximum alone decides which text the numbers are put into.
        return _Localization.Format(LocalizationKeys.GetRangeKey(max), min > 0 ? $"{min} - {max}" : $"{max}");
    }

    private void ExplainEnergy() => _UIWindowsService.OpenInfoWindow<EnergyInfoWindowLayout>(origin: _energy);
}
