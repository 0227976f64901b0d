/*
 * Sells the deck slot that the player is looking at. A click gets the slot's descriptor from the
 * vehicle service and schedules a purchase window that shows it with its price; OnAnswered then
 * has the service unlock the slot if the answer is Accept. Both services are injected in OnStart,
 * which has to run before the first click.
 */
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Menu.VehiclesManagement;
using QV.UI.Menu;

namespace UI.Menu.VehicleManagement;

/// <summary>Buys the observed slot, after asking.</summary>
public sealed class UnlockHangarSlotButton() : Button("Menu/UI/Hangar/Unlock", "unlock"), ISupportCenterClick
{
    [Dependency] private readonly HangarVehicleService _HangarVehicleService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    public void HandleCenterClick() => Click();

    protected override void OnCreated() => Clicked += AskToUnlock;

    protected override void OnStart() => this.Inject();

    private void AskToUnlock()
    {
        // Without a descriptor there is nothing to offer, so the click ends here and no window
        // opens.
        if (_HangarVehicleService.GetSlotUnlockDescriptor() is not { } slot)
            return;

        var dialog = new DialogWindowSetupData
        {
            TitleLocalizationKey = "Menu/UI/BuySlot/Title", MessageLocalizationKey = "Menu/UI/BuySlot/Message",
            HintLocalizationKey = "Menu/UI/BuySlot/Hint", ButtonLayoutType = DialogWindowButtonLayoutType.AcceptLayout,
        };
        // The price is passed as a function, so it is read from the slot when the window asks for
        // it.
        var purchase = new PurchaseWindowSetupData(new InventoryItemWidgetData(slot, showInfo: false, fullRP: false), () => slot.Price);
        _UIWindowsService.ScheduleWindowOpening<SlotPurchaseWindow, DialogWindowResult>(
            WindowParameters.DefaultCachedModalOnly, new SetupDataContainer().Set(dialog).Set(purchase), OnAnswered);
    }

    private void OnAnswered(DialogWindowResult answer)
    {
        if (answer != DialogWindowResult.Accept)
            return;

        EngineLog.Info("Purchase confirmed");
        _HangarVehicleService.UnlockObservedSlot();
    }
}
