/*
 * Leads the player out of the pass and into the garage, where the spare ability is fitted to the
 * first ability slot of the vehicle on show. Each Run is a coroutine that asks for one click or a
 * few and ends once the game's own state shows the result. The steps rely on their order: the slot
 * step opens the sliding panel, the equip step works on the cards in it, and the close step waits
 * for it to shut.
 */
using System.Collections;
using Brakmoor.Client.Features;
using Menu.VehiclesManagement;
using QV.UI.Menu;

namespace Brakmoor.Client.Tutorials;

// The steps that fit the ability.
public sealed partial class BattlePassTutorialController
{
    /// <summary>
    /// Used twice, with a hint to leave the pass and without one to leave the garage, so each use
    /// brings its own step id.
    /// </summary>
    private sealed class BackButtonPressStep(string stepId, string? hint = null) : MenuBattlePassTutorialStep(stepId)
    {
        public override IEnumerator Run() => AskToGoHome(hint);
    }

    private sealed class GoToManagementStep() : MenuBattlePassTutorialStep("go_to_management")
    {
        public override IEnumerator Run() => AskToOpen(VehicleManagementPanel.PanelName, ReferenceContainer.VehicleManagementButton);
    }

    private sealed class OpenAbilitySlotStep() : MenuBattlePassTutorialStep("open_ability_slot")
    {
        public override IEnumerator Run()
        {
            var panel = ReferenceContainer.SlidingArea;
            // The slot is searched for anew at each check and is null until its widget exists. The
            // next line relies on this wait.
            yield return Await(() => ReferenceContainer.AbilitySlot != null, "ability slot");
            yield return AskToClick(ReferenceContainer.AbilitySlot!.InventoryItemHost, () => panel.IsOpen, "bp_ability_equipment");
            HintManager.CloseHint();
        }
    }

    private sealed class EquipAbilityStep() : MenuBattlePassTutorialStep("equip_ability")
    {
        private const float SlideSeconds = .5f;

        [Dependency] private readonly HangarVehicleService _HangarService = null!;
        [Dependency] private readonly VehicleManagementService _VehicleManagement = null!;

        public override IEnumerator Run()
        {
            yield return Wait.Seconds(SlideSeconds);
            // The observed slot must hold a vehicle here. The cut condition on the "exit_bp" step
            // covers the case of an empty slot.
            string vehicleId = _HangarService.GetVehicleDescriptorFromSlotPoint(_HangarService.ObservedSlotIndex)!.State.Id;
            var selection = ReferenceContainer.SlotSelection;
            var menus = selection.SceneObject.AllBelow<ItemActionMenus>().First();
            var host = selection.OwnedItems.Hosts.First();
            HintManager.ShowHint("bp_click_on_ability", host);

            // The card's menu closes when the card moves, as it may when the window is resized.
            while (!_VehicleManagement.AbilityEquippedInSlot(vehicleId, FirstAbilitySlot))
            {
                // Each pass opens the card's menu, then points at the first button in it. The
                // second request ends whenever the menu closes, fitted or not, so only the loop's
                // condition decides: if the menu closed without fitting the ability, the player is
                // asked to open it again.
                yield return AskToClick(host.Button, () => menus.Current != null, within: host);
                var menu = menus.Current!;
                var equipButton = menu.SceneObject.AllBelow<LabeledButtonWidget>().First();
                Present(host);
                yield return AskToClick(equipButton, () => menus.Current == null, within: menu);
            }

            HintManager.CloseHint();
        }
    }

    private sealed class CloseSlidePanelStep() : MenuBattlePassTutorialStep("close_slide_panel")
    {
        public override IEnumerator Run()
        {
            var panel = ReferenceContainer.SlidingArea;
            Present(ReferenceContainer.AbilitySlot!);
            return AskToClick(ReferenceContainer.BackButtonRoot, () => !panel.IsOpen, "bp_ability_equiped_lets_fight");
        }
    }
}
