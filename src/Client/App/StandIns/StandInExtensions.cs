using System.Collections;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.App;

/// <summary>What the store's and the adverts' stand-ins have in common.</summary>
internal static class StandInExtensions
{
    private static readonly WindowParameters AboveEverything = WindowParameters.CriticalWindow with { BackButtonSupported = true };

    public static void InNextFrame(this EngineEventProvider host, Action action)
    {
        host.StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return null;
            action();
        }
    }

    /// <summary>Opens a window above everything and calls back exactly once: with false if it is closed from outside.</summary>
    public static void OpenStandIn<TWindow>(this UIWindowsService windows, SetupDataContainer data, Action<bool> onClosed)
        where TWindow : WindowBase<bool>
    {
        if (windows.ScheduleWindowOpening(typeof(TWindow), AboveEverything, data) is not { } id)
        {
            onClosed(false);
            return;
        }

        // The signal also arrives for a window that is closed while covered, which gets no result callback.
        var signals = ContainerHolder.Container.Require<SignalBus>();
        signals.Subscribe<WindowClosedSignal>(OnWindowClosed, id);
        windows.SceneLeaving += Close;

        void Close() => windows.CloseWindow(id);

        void OnWindowClosed(WindowClosedSignal signal)
        {
            if (signal.Id != id)
                return;

            signals.UnSubscribeFromAll(id);
            windows.SceneLeaving -= Close;
            onClosed(signal.Result is true);
        }
    }
}
