/*
 * Opens item windows by packing what they read into a `SetupDataContainer` and scheduling the
 * window with it. The information window's layout and the origin of its animation travel in that
 * container too, so callers need not add them.
 */
using Brakmoor.Client.Ui.Framework;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Opens the windows that show items.</summary>
public static class ItemWindowExtensions
{
    extension(UIWindowsService windows)
    {
        /// <summary>Opens a page of the information window, unless one is open already.</summary>
        /// <param name="origin">The element that the window grows out of.</param>
        /// <param name="data">What the layout and its content read.</param>
        public void OpenInfoWindow<TLayout>(Element? origin = null, SetupDataContainer? data = null, WindowParameters? parameters = null)
            where TLayout : IInfoWindowLayout, new()
        {
            // The layout is stored beside the caller's data, which is how one window class can
            // show different pages.
            data = WithOrigin(data ?? new SetupDataContainer(), origin).Set(InformationWindow.GetLayout<TLayout>());
            windows.ScheduleWindowOpening<InformationWindow, bool>(parameters ?? WindowParameters.DefaultCachedModalOnly, data);
        }

        // The descriptor goes in under its own type, which is the type that `ItemInfoWindowLayout`
        // asks the container for.
        public void OpenItemInfoWindow(InventoryItemDescriptor item, Element? origin = null) =>
            windows.OpenInfoWindow<ItemInfoWindowLayout>(origin, new SetupDataContainer().Set(item), QVWindowParameters.InfoWindow);

        public void OpenInfoWindowOnHost(InventoryItemHost host)
        {
            // An empty host opens nothing. Otherwise the host is both the source of the item and
            // the element that the window grows from.
            if (host.CurrentData is { } data)
                windows.OpenItemInfoWindow(data.Descriptor, host);
        }

        public void OpenItemListWindow(ItemsListWindowData data, Element? origin = null) =>
            windows.ScheduleWindowOpening<ItemsListWindow, bool>(
                QVWindowParameters.ChestInfoWindow, WithOrigin(new SetupDataContainer().Set(data), origin));

        public void OpenNotEnoughtItemWindow(InventoryItemWidgetData item, string messageKey, string titleKey, string? hintKey = null)
        {
            // The dialog's texts and the item are separate entries in one container, so neither
            // replaces the other.
            var dialog = new DialogWindowSetupData
            {
                TitleLocalizationKey = titleKey, MessageLocalizationKey = messageKey, HintLocalizationKey = hintKey,
                ButtonLayoutType = DialogWindowButtonLayoutType.AcceptLayout,
            };
            windows.ScheduleWindowOpening<SlotWindow, DialogWindowResult>(
                WindowParameters.DefaultCachedModal, new SetupDataContainer().Set(dialog).Set(item));
        }
    }

    /// <summary>
    /// Without an origin no animation parameters are added. With one, its position is read now, at
    /// the time of the call, and not when the window opens.
    /// </summary>
    private static SetupDataContainer WithOrigin(SetupDataContainer data, Element? origin) =>
        origin == null ? data : data.Set(new InformationWindow.InformationWindowAnimationParameters(origin.Box.Position));
}
