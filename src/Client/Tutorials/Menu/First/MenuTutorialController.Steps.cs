/*
 * Holds the steps of the first menu tutorial: reach the second slot, unlock it, buy a vehicle,
 * place it there and claim the free pack. A typical step asks for a click, waits for the window
 * that it opens, has the player confirm there, and then waits until the game's state shows the
 * result. The step that closes a hint is not always the one that opened it.
 */
using System.Collections;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Menu.VehiclesManagement;
using QV.UI.Menu;
using QV.UI.Menu.Inventory;

namespace Brakmoor.Client.Tutorials;

public sealed partial class MenuTutorialController
{
    private sealed class SwitchToNextSlotTutorialStep() : MenuFirstTutorialStep("switch_to_next_slot")
    {
        [Dependency] private readonly HangarVehicleService _HangarService = null!;

        public override IEnumerator Run()
        {
            // Puts the view back on the first slot. Had the player already been looking at slot 1,
            // the condition below would hold at once and the step would end without a click.
            SignalBus.FireSignal(new SetObservedSlotSignal(0));
            SignalBus.FireSignal(new OnObservedSlotChangedSignal(0));
            yield return AskToClick(References.NextSlotButtonRoot, () => _HangarService.ObservedSlotIndex > 0, "switch_to_second_slot");
            HintManager.CloseHint();
        }
    }

    private sealed class UnlockSlot() : MenuFirstTutorialStep("unlock_slot")
    {
        [Dependency] private readonly HangarVehicleService _HangarService = null!;
        [Dependency] private readonly TutorialService _TutorialService = null!;

        public override bool Guides(WindowBase window) => window is SlotPurchaseWindow;

        public override IEnumerator Run()
        {
            yield return AskToClick(References.UnlockButtonRoot, () => FindOpenWindow<SlotPurchaseWindow>() != null, "press_unlock_button");
            // Not null, because the request above ends only when this window is found. The other
            // steps that fetch a window after a click rest on the same rule.
            var window = FindOpenWindow<SlotPurchaseWindow>()!;
            yield return AskToConfirm(window, window.AcceptRoot);
            // Confirming only sends the purchase on its way. The slot itself has to be unlocked
            // before the tutorial may be marked as completed.
            yield return Await(() => !_HangarService.IsSlotLocked(SecondSlot), "unlocked slot");
            HintManager.CloseHint();

            // The slot cannot be bought twice, so from here on a restart does not repeat the tutorial.
            _TutorialService.CompleteCurrentTutorialNormal();
        }
    }

    private sealed class OpenVehiclesShop() : MenuFirstTutorialStep("open_vehicles_shop")
    {
        /// <summary>
        /// The hint stays open while the vehicle is bought, as BuyVehicle shows none of its own.
        /// CloseRewardWindow closes it.
        /// </summary>
        public override IEnumerator Run() =>
            AskToOpen(nameof(InventoryPanel), References.ShopButtonRoot, "purchase_second_vehicle", keepsHint: true);
    }

    private sealed class BuyVehicle() : MenuFirstTutorialStep("buy_vehicle")
    {
        private const string VehicleId = "vehicle_cobra";

        [Dependency] private readonly InventoryPanel _InventoryPanel = null!;

        /// <summary>
        /// Latched by the signal, so a purchase reported while the window is still being confirmed
        /// counts. The handler does not look at which product was bought.
        /// </summary>
        private bool _ChassisPurchased;

        public override bool Guides(WindowBase window) => window is PurchaseWindow or RewardsWindow;

        public override void SubscribeToSignals() => SignalBus.Subscribe<ProductPurchasedSignal>(_ => _ChassisPurchased = true, this);

        public override IEnumerator Run()
        {
            // The shop's cards may not be filled in yet when the step begins, so the card is
            // looked for until it appears.
            yield return Await(() => FindCard() != null, $"card of {VehicleId}");
            var card = FindCard()!;
            yield return AskToClick(
                card.BuyButtonRoot.Require<Pressable>(),
                () => FindOpenWindow<PurchaseWindow>() != null,
                within: card.SceneObject.GetAbove<InventoryItemHost>());
            var window = FindOpenWindow<PurchaseWindow>()!;
            yield return AskToConfirm(window, window.AcceptRoot);
            yield return Await(() => _ChassisPurchased, "purchased vehicle");
        }

        /// <summary>
        /// Cards without a descriptor are passed over. The result is null as long as no card shows
        /// the vehicle.
        /// </summary>
        private PurchaseInteractionItemHostAttachment? FindCard() => _InventoryPanel.SceneObject
            .AllBelow<PurchaseInteractionItemHostAttachment>()
            .FirstOrDefault(card => card.Descriptor?.ItemDef.Id == VehicleId);
    }

    private sealed class CloseRewardWindow() : MenuFirstTutorialStep("close_reward_window")
    {
        public override bool Guides(WindowBase window) => window is RewardsWindow;

        public override IEnumerator Run()
        {
            // No window is open if Enter has already closed it, or if there was nothing to claim.
            if (FindOpenWindow<RewardsWindow>() is { } window)
                yield return AskToConfirm(window, window.CloseButtonRoot);
            // Outside the condition, so the hint left from the shop is closed even when no rewards
            // window was open.
            HintManager.CloseHint();
        }
    }

    private sealed class CloseVehiclesShop() : MenuFirstTutorialStep("close_vehicles_shop")
    {
        public override IEnumerator Run() => AskToGoHome();
    }

    private sealed class PlaceVehicleInSlot() : MenuFirstTutorialStep("place_vehicle_in_slot")
    {
        [Dependency] private readonly HangarVehicleService _HangarService = null!;

        public override bool Guides(WindowBase window) => window is ItemSelectionWindow;

        public override IEnumerator Run()
        {
            yield return AskToClick(
                References.ChangeSlotButtonRoot, () => FindOpenWindow<ItemSelectionWindow>() != null, "add_vehicle_to_slot");
            var window = FindOpenWindow<ItemSelectionWindow>()!;
            yield return AskToConfirm(window, window.EquipButtonRoot);
            // The service is asked for the vehicle because the closing of the selection window
            // does not yet prove that the slot is filled.
            yield return Await(() => _HangarService.GetVehicleDescriptorFromSlotPoint(SecondSlot) != null, "vehicle in the slot");
            HintManager.CloseHint();
        }
    }

    private sealed class OpenOffer() : MenuFirstTutorialStep("open_offers_screen")
    {
        public override IEnumerator Run() => AskToOpen(MenuPanelNames.Offers, References.OfferButtonRoot, "open_offers_screen");
    }

    private sealed class ClaimFreePack() : MenuFirstTutorialStep("claim_free_pack")
    {
        private const float SecondsPerView = 1, SettleSeconds = .3f;

        [Dependency] private readonly OffersPanel OffersPanel = null!;

        public override bool Guides(WindowBase window) => window is RewardsWindow;

        public override IEnumerator Run()
        {
            var widget = OffersPanel.SceneObject.AllBelow<DailyRewardWidget>().First();
            var button = widget.BuyButtonRoot.Require<Pressable>();
            if (button.IsDisabled)   // claimed earlier today
                yield break;

            var list = OffersPanel.ScrollRect;
            // Kept from before the movement, so that the interpolation runs from a fixed point and
            // not from the offset that it is changing.
            float start = list.Offset;
            Present(widget);
            if (list.Range > start)
            {
                // The time grows with the distance up to one view and then stays the same, so a
                // long list scrolls faster, not longer. With a view of 800, a distance of 400
                // takes 0.5 + 0.3 = 0.8 seconds, and a distance of 2000 takes 1 + 0.3 = 1.3.
                float seconds = SecondsPerView * Math.Min(1, (list.Range - start) / list.ViewLength) + SettleSeconds;
                yield return OffersPanel.Run(seconds, t => list.MoveTo(MathX.Lerp(start, list.Range, Ease.Out(t))));
            }

            yield return AskToClick(button, IsClaimed, "claim_daily_reward", within: widget);

            // Not a pure test: each check also moves the list back to its end, which keeps the
            // widget in view while the player is asked to click. The answer is true once the
            // rewards window is open.
            bool IsClaimed()
            {
                // A resized window moves the list's end.
                if (list.Offset != list.Range)
                    list.MoveTo(list.Range);
                return FindOpenWindow<RewardsWindow>() != null;
            }
        }
    }

    private sealed class CloseOfferShop() : MenuFirstTutorialStep("close_offer_shop")
    {
        public override IEnumerator Run() => AskToGoHome();
    }
}
