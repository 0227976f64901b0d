/*
 * Shows single facts about an item as a caption with a value under it. The base class builds the
 * two texts, and each subclass supplies the caption key and writes Value in DisplayInfo. Facts are
 * rewritten in place on every call, so one widget can serve many items.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu.InfoDisplayWidgets;

/// <summary>A fact of a word or two, below its caption.</summary>
public abstract class CaptionedFact : ItemInfoDisplayWidget
{
    /// <summary>
    /// Value is assigned inside the list, so it exists as soon as this constructor ends and
    /// DisplayInfo can rely on it.
    /// </summary>
    protected CaptionedFact(string captionKey) => Children = [new Note(captionKey) { Colour = Hue.Fog }, Value = new Label()];

    protected Text Value { get; }
}

/// <summary>The item's upgrade level.</summary>
public sealed class ItemLevelDisplayWidget() : CaptionedFact("Menu/UI/Item/Level")
{
    public override void DisplayInfo(InventoryItemDescriptor descriptor) => Value.Number = descriptor.Level;
}

/// <summary>The item's tier, and the highest it can reach.</summary>
public sealed class ItemTierDisplayWidget() : CaptionedFact("Menu/UI/Item/Tier")
{
    /// <summary>
    /// Tier 3 of 5 reads "3/5", with the "/5" in the fog colour.
    /// </summary>
    public override void DisplayInfo(InventoryItemDescriptor descriptor) =>
        Value.Value = $"{descriptor.CurrentTier}<color=fog>/{descriptor.MaxTier}</color>";
}

/// <summary>The item's rarity, in its colour.</summary>
public sealed class ItemRarityDisplayWidget() : CaptionedFact("Menu/UI/Item/Rarity")
{
    [Dependency] private readonly RarityColorConfig _RarityColorConfig = null!;

    public override void DisplayInfo(InventoryItemDescriptor descriptor)
    {
        Value.SetLocalized(LocalizationKeys.GetItemRarity(descriptor.ItemDef.Rarity));
        // The colour is set on every call, since the same label may have shown another rarity
        // before.
        Value.Colour = _RarityColorConfig.GetRarityColors(descriptor.ItemDef.Rarity).Color1;
    }
}

/// <summary>The class of slot that a weapon needs, in its colour.</summary>
public sealed class ItemWeaponSlotTypeDisplayWidget() : CaptionedFact(LocalizationKeys.Slot)
{
    [Dependency] private readonly WeaponTypeInfoConfig _WeaponTypeInfoConfig = null!;
    /// <summary>
    /// Keyed by item id.
    /// </summary>
    [Dependency] private readonly Dictionary<string, WeaponDef> _WeaponDefs = null!;

    public override void DisplayInfo(InventoryItemDescriptor descriptor)
    {
        // The indexer throws if the id has no weapon definition, so this widget must be given
        // weapons only. ItemInfoContainer adds it just for that type.
        var type = _WeaponDefs[descriptor.ItemDef.Id].WeaponType;
        Value.SetLocalized(LocalizationKeys.GetWeaponSlotTypeKey(type));
        Value.Colour = _WeaponTypeInfoConfig.GetWeaponTypeInfo(type).Color;
    }
}

/// <summary>The energy that a weapon draws.</summary>
public sealed class EnergyWeaponDisplayWidget() : CaptionedFact("Menu/InformationWindow/Energy/Title")
{
    [Dependency] private readonly Dictionary<string, WeaponDef> _WeaponDefs = null!;

    /// <summary>
    /// The same rule holds here: an id without a weapon definition throws.
    /// </summary>
    public override void DisplayInfo(InventoryItemDescriptor descriptor) => Value.Number = _WeaponDefs[descriptor.ItemDef.Id].EnergyCost;
}

/// <summary>Wheels, tracks or legs.</summary>
public sealed class SuspensionTypeDisplayWidget() : CaptionedFact("Menu/UI/Attributes/SuspensionType/Title")
{
    /// <summary>
    /// The name comes from the item's kind, as it does for the vehicle class below. The two widgets
    /// differ only in their caption.
    /// </summary>
    public override void DisplayInfo(InventoryItemDescriptor descriptor) => Value.SetLocalized(ItemKind.Of(descriptor.ItemDef).NameKey);
}

/// <summary>A vehicle's weight class.</summary>
public sealed class VehicleTypeDisplayWidget() : CaptionedFact("Menu/UI/Item/Class")
{
    public override void DisplayInfo(InventoryItemDescriptor descriptor) => Value.SetLocalized(ItemKind.Of(descriptor.ItemDef).NameKey);
}
