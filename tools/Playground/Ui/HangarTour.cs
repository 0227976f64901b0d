/*
 * Drives a running game through the hangar with clicks, keys and signals, and has MenuCamera store
 * a picture at each stop. Run calls the steps in a fixed order, because each builds on the slots
 * and vehicles that the one before left behind. Measure stands between the two filling steps, so
 * its figures belong to the hangar with three vehicles. The steps share one game, which is
 * disposed when Run returns.
 */
using System.Diagnostics;
using Brakmoor.Client.Features;
using Brakmoor.Client.Signals;
using Brakmoor.Client.Ui.Menu;
using Brakmoor.Testing;
using Menu.VehiclesManagement;
using QV.UI.Menu;
using UI.Menu.Settings;
using UI.Menu.VehicleManagement;

namespace Brakmoor.Playground.Ui;

/// <summary>
/// Takes pictures of the hangar as its player acquires the first, the third and the fifth vehicle, and measures it at rest.
/// </summary>
internal sealed class HangarTour(RunningGame game, MenuCamera camera)
{
    private const int MeasuredFrames = 20;

    private readonly UiDriver _player = new(game.World);

    [ConsoleRun("hangar-tour", "FOLDER WIDTH HEIGHT LANGUAGE,…")]
    private static int Run(string[] words)
    {
        if (words is not [var folder, var width, var height, var languages])
            return ConsoleRun.WrongArguments;

        using var game = TourGame.StartAtHighQuality(width, height, languages);
        var tour = new HangarTour(game, new MenuCamera(game, folder, languages));
        tour.AsNewPlayer();
        tour.WithThreeVehicles();
        tour.Measure();
        tour.WithFiveVehicles();
        return game.ReportErrors();
    }

    private void AsNewPlayer()
    {
        camera.Take("new");
        _player.Click(game.The<HomeLinks>().GarageButton);
        camera.Take("new-garage");
        _player.Click(game.World.FindAll<ItemSlotWidget>().First());
        camera.Take("new-slot");
        game.GoBack();
        game.GoBack();

        // The signal carries a step, not a slot number: 1 moves on from slot 0 to the locked slot
        // 1, and the -1 at the end moves back, so that the next stage starts at slot 0.
        Show("new-locked", new ChangeObservedSlotSignal(1));
        _player.Click(game.The<HangarSlotInteractionModeController>().UnlockButton);
        camera.Take("new-locked-price");
        game.CloseAllWindows();
        game.Fire(new ChangeObservedSlotSignal(-1));
    }

    private void WithThreeVehicles()
    {
        game.FillSlot(1, "vehicle_invader");
        game.FillSlot(2, "vehicle_enterprise");
        game.OpenSlot(3);
        // Math.Sign turns the counter into a step: slot 0 sends 0 and stays, each later slot sends
        // 1 and moves one further, which leaves the view on the last slot.
        for (int slot = 0; slot < HangarVehicleService.TotalSlotCount; slot++)
            Show($"slot-{slot}", new ChangeObservedSlotSignal(Math.Sign(slot)));

        _player.Click(game.The<HangarSlotInteractionModeController>().UnlockButton);
        game.RunFor(1);
        _player.Press(Key.Enter);
        camera.Take("locked-refused");
        game.CloseAllWindows();
        game.Fire(new ChangeObservedSlotSignal(-1));
        game.RunFor(2);
        _player.Click(game.The<HangarSlotInteractionModeController>().AddButton);
        camera.Take("selection-none");
        game.CloseAllWindows();
        Show("notice", new EnqueueNotificationSignal(new MenuNotificationDescriptor("Chest ready")));
    }

    private void WithFiveVehicles()
    {
        // OpenSlot has already opened slot 3 in WithThreeVehicles, so the vehicle goes straight
        // into the deck.
        PutIntoSlot("vehicle_highlander", 3);
        game.FillSlot(4, "vehicle_reaper");
        Show("five", new ChangeObservedSlotSignal(1));
        Show("new-level", new PlayerLevelChangedSignal(3));
        game.CloseAllWindows();
        Show("settings", new RequestChangePanelSignal(nameof(SettingsPanel)));
    }

    private void PutIntoSlot(string chassisId, int slot)
    {
        game.Get<VehicleManagementService>().AddVehicleToDeck(PlayerScript.Acquire(chassisId), slot);
        game.Get<HangarVehicleService>().RefreshSlotVehicle(slot);
    }

    private void Measure()
    {
        foreach (bool isDrawn in (bool[])[true, false])
        {
            game.Window!.IsDrawn = isDrawn;
            // These 20 frames run unmeasured, so that work set off by switching IsDrawn stays out
            // of the figures.
            game.Step(MeasuredFrames);
            long bytesBefore = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            game.Step(MeasuredFrames);
            // The time is a mean but the bytes are a sum: 50 ms over the 20 frames print as 2.50,
            // while 4000 bytes print as 4000.
            double milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds / MeasuredFrames;
            long bytes = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
            Console.WriteLine($"{(isDrawn ? "drawn" : "not drawn")}: {milliseconds:F2} ms a frame, {bytes} bytes allocated");
        }
    }

    private void Show<T>(string name, T signal) where T : struct
    {
        game.Fire(signal);
        camera.Take(name);
    }
}
