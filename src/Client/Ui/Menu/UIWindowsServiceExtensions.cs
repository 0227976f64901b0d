using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Opens the windows that show items. For plain dialogs, see <see cref="UIWindowServiceExtensions"/>.</summary>
public static class UIWindowsServiceExtensions
{
    extension(UIWindowsService windows)
    {
        /// <summary>Opens a page of the information window, unless one is open already.</summary>
        /// <param name="origin">The element that the window grows out of.</param>
        /// <param name="data">What the layout and its content read.</param>
        public void OpenInfoWindow<TLayout>(Element? origin = null, SetupDataContainer? data = null, WindowParameters? parameters = null)
            where TLayout : IInfoWindowLayout, new()
        {
            data = WithOrigin(data ?? new SetupDataContainer(), origin).Set(InformationWindow.GetLayout<TLayout>());
            windows.ScheduleWindowOpening<InformationWindow, bool>(parameters ?? WindowParameters.DefaultCachedModalOnly, data);
        }

        public void OpenItemInfoWindow(InventoryItemDescriptor item, Element? origin = null) =>
            windows.OpenInfoWindow<ItemInfoWindowLayout>(origin, new SetupDataContainer().Set(item), QVWindowParameters.InfoWindow);

        public void OpenInfoWindowOnHost(InventoryItemHost host)
        {
            if (host.CurrentData is { } data)
                windows.OpenItemInfoWindow(data.Descriptor, host);
        }

        public void OpenItemListWindow(ItemsListWindowData data, Element? origin = null) =>
            windows.ScheduleWindowOpening<ItemsListWindow, bool>(
                QVWindowParameters.ChestInfoWindow, WithOrigin(new SetupDataContainer().Set(data), origin));

        /// <param name="localizationKey">Of a message with "{0}" for the item's name.</param>
        public void OpenMergeConfirmationWindow(string itemName, Action<DialogWindowResult> onResult, string localizationKey)
        {
            var dialog = new DialogWindowSetupData
            {
                TitleLocalizationKey = "Laboratory/Create/WindowHeader", MessageLocalizationKey = localizationKey,
                AcceptLocalizationKey = LocalizationKeys.Ok, DeclineLocalizationKey = "Menu/Dialog/Cancel",
                ButtonLayoutType = DialogWindowButtonLayoutType.DeclineAcceptLayout,
            };
            var data = new SetupDataContainer().Set(dialog).Set(new MergeConfirmWindow.SetupData(itemName));
            windows.ScheduleWindowOpening<MergeConfirmWindow, DialogWindowResult>(WindowParameters.DefaultCachedModal, data, onResult);
        }

        /// <summary>Asks whether to take an item off its vehicle or out of the hangar, and does so if the player agrees.</summary>
        public void AskToUnequip(InventoryItemDescriptor item, Action onUnequipped)
        {
            var vehicles = ContainerHolder.Container.Require<VehicleManagementService>();
            var localization = ContainerHolder.Container.Require<ILocalization>();
            string inHangar = localization.Get("Laboratory/ItemSelect/ActiveVehicle");
            if (!item.EquipedSomeWhere(vehicles, localization, out string owner, "Menu/UI/EquippedStatus/Vehicle", null, inHangar))
                return;

            windows.OpenUnequipConfirmWindow(owner, Hue.RustDeep, () =>
            {
                vehicles.UnEquipItem(item);
                onUnequipped();
            });
        }

        public void OpenNotEnoughtItemWindow(InventoryItemWidgetData item, string messageKey, string titleKey, string? hintKey = null)
        {
            var dialog = new DialogWindowSetupData
            {
                TitleLocalizationKey = titleKey, MessageLocalizationKey = messageKey, HintLocalizationKey = hintKey,
                ButtonLayoutType = DialogWindowButtonLayoutType.AcceptLayout,
            };
            windows.ScheduleWindowOpening<SlotWindow, DialogWindowResult>(
                WindowParameters.DefaultCachedModal, new SetupDataContainer().Set(dialog).Set(item));
        }
    }

    private static SetupDataContainer WithOrigin(SetupDataContainer data, Element? origin) =>
        origin == null ? data : data.Set(new InformationWindow.InformationWindowAnimationParameters(origin.Box.Position));
}
