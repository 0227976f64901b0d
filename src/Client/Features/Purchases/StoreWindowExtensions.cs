/*
 * Schedules each window with empty setup data and drops its bool result, so callers cannot tell
 * how it was closed; PurchaseService opens the in-app window after a failed service purchase.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;

namespace Brakmoor.Client.Features;

/// <summary>Opens the windows that sell currency for real money.</summary>
public static class StoreWindowExtensions
{
    extension(UIWindowsService windows)
    {
        public void OpenInAppPurchasesWindow() =>
            windows.ScheduleWindowOpening<InappWindow, bool>(WindowParameters.DefaultCachedModalOnly, SetupDataContainer.Empty);

        public void OpenKeysStoreWindow() =>
            windows.ScheduleWindowOpening<KeysStoreWindow, bool>(WindowParameters.DefaultOnly, SetupDataContainer.Empty);
    }
}
