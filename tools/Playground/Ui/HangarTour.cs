using System.Diagnostics;
using Brakmoor.Client.Features;
using Brakmoor.Client.Signals;
using Brakmoor.Testing;
using GameServerProtocol.Sources.SignalBus;
using UI.Menu.Settings;

namespace Brakmoor.Playground.Ui;

/// <summary>Walks through the menu of a player with three vehicles, takes pictures, and measures the hangar at rest.</summary>
internal static class HangarTour
{
    private const int MeasuredFrames = 20;

    /// <param name="words">The folder for the pictures, then width, height and language: /tmp/tour 1920 1080 de.</param>
    [ConsoleRun("hangar-tour")]
    private static int Run(string[] words)
    {
        if (words is not [var folder, var width, var height, var language])
            return 1;

        using var game = TourGame.Start(width, height, language);
        game.FillSlot(1, "vehicle_invader");
        game.FillSlot(2, "vehicle_enterprise");
        game.OpenSlot(3);
        game.RunFor(3);
        Directory.CreateDirectory(folder);

        for (int slot = 0; slot < 5; slot++)
            Show($"slot-{slot}", new ChangeObservedSlotSignal(Math.Sign(slot)));

        Measure(game);
        Show("notice", new EnqueueNotificationSignal(new MenuNotificationDescriptor("Chest ready")));
        game.Get<SettingsService>().Settings.FPSLevel.SetValue(1);
        Show("new-level", new PlayerLevelChangedSignal(3));
        game.CloseWindows();
        Show("settings", new RequestChangePanelSignal(nameof(SettingsPanel)));
        return game.ReportErrors();

        void Show<T>(string name, T signal) where T : struct
        {
            game.Get<SignalBus>().FireSignal(signal);
            game.RunFor(2);
            game.TakePicture(System.IO.Path.Combine(folder, $"{name}.png"));
        }
    }

    private static void Measure(RunningGame game)
    {
        foreach (bool isDrawn in (bool[])[true, false])
        {
            game.Window!.IsDrawn = isDrawn;
            game.Step(MeasuredFrames);
            long bytesBefore = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            game.Step(MeasuredFrames);
            double milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds / MeasuredFrames;
            long bytes = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
            Console.WriteLine($"{(isDrawn ? "drawn" : "not drawn")}: {milliseconds:F2} ms a frame, {bytes} bytes allocated");
        }
    }
}
