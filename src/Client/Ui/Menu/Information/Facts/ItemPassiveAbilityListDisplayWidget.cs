/*
 * Gathers an item's passive abilities from two sources, its state and its upgradeable definition,
 * and hands them to one labelled group. The list is rebuilt on each call.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using Gameplay.PassiveAbilities;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu.InfoDisplayWidgets;

/// <summary>The passive abilities of an item, with their descriptions. Hidden if it has none.</summary>
public sealed class ItemPassiveAbilityListDisplayWidget : ItemInfoDisplayWidget
{
    [Dependency] private readonly PassiveAbilityManagementService _PassiveAbilityManagementService = null!;
    [Dependency] private readonly UpgradesManagementService _UpgradesManagementService = null!;

    private readonly LabeledPassiveAbilityWidgetGroup _group = new(BottomLineContentOptions.Description);

    public ItemPassiveAbilityListDisplayWidget()
    {
        Padding = new Edges(0, Space.Inner, 0, 0);
        Children = [_group];
    }

    public override void DisplayInfo(InventoryItemDescriptor descriptor)
    {
        // An item without a state of its own is described by its stock state instead.
        var state = descriptor.ItemState ?? _UpgradesManagementService.GetStockState(descriptor.ItemDef.Id);
        // Attached abilities come first, then those of the definition, which adds nothing if it
        // isn't an ability holder. Duplicates are kept.
        List<PassiveAbilityInfo> abilities =
        [
            .. _PassiveAbilityManagementService.GetItemAttachedAbilities(state),
            .. (descriptor.GetUpgradeableDef as IPassiveAbilityHolder)?.AbilityInfos ?? [],
        ];
        _group.Setup(abilities, "PassiveAbilities/Title");
        // Set on every call, so the widget returns when a later item does have abilities.
        IsActive = abilities.Count > 0;
    }
}
