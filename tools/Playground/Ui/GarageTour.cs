using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Signals;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Brakmoor.Testing;
using GameServerProtocol.Sources.SignalBus;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;
using QVUtils.Sources.Extensions;
using UI.Menu.VehicleManagement;

namespace Brakmoor.Playground.Ui;

/// <summary>Walks through the garage and the shop of a player who owns everything, takes pictures, and measures both.</summary>
internal sealed class GarageTour(RunningGame game, string folder)
{
    private static readonly ItemType[] PartTypes = [ItemType.Weapon, ItemType.Suspension, ItemType.Ability];

    private readonly MenuCamera _camera = new(game, folder);
    private readonly MenuMeter _meter = new(game);
    private readonly UiDriver _player = new(game.World);

    /// <param name="words">The folder for the pictures, then width, height and language: /tmp/tour 1920 1080 de.</param>
    [ConsoleRun("garage-tour")]
    private static int Run(string[] words)
    {
        if (words is not [var folder, var width, var height, var language])
            return 1;

        using var game = TourGame.StartAtHighQuality(width, height, language);
        VehicleCatalogue.LoadMeshes();
        var tour = new GarageTour(game, folder);
        tour.VisitHangar();
        tour.VisitGarage();
        tour.VisitShop();
        return game.ReportErrors();
    }

    private void VisitHangar()
    {
        game.FillSlot(1, "vehicle_highlander");
        game.OpenSlot(2);
        foreach (var item in game.Get<Dictionary<string, ItemDef>>().Values)
        {
            if (item.ItemType == ItemType.Chassis || PartTypes.Contains(item.ItemType))
                PlayerScript.Give(item.Id);
            else if (item.ItemType == ItemType.Shard)
                PlayerScript.Give(item.Id, item.Id.Length * item.Id.Length % 90 + 1);
        }

        game.CloseWindows();
        Observe(3);
        _camera.Take("locked-bay");
        Observe(-1);
        _camera.Take("empty-bay");
        _player.Click(The<HangarSlotInteractionModeController>().AddButton);
        _camera.Take("selection");
        Back();
        Observe(-1);
    }

    private void VisitGarage()
    {
        _meter.Measure("garage", () => _player.Click(The<HomeLinks>().GarageButton));
        _camera.Take("vehicle-bare");
        foreach (var slot in game.World.FindAll<ItemSlotWidget>().ToList())
            Fit(slot);

        _camera.Take("vehicle");
        _meter.Measure("slot list", () => _player.Click(game.World.FindAll<ItemSlotWidget>().First()));
        _player.Click(The<SlotContentsSelectionWidget>().OwnedItems.Hosts[1]);
        _camera.Take("slot");
        _meter.Measure("slot list, scrolled", () => { }, () => The<ScrollPane>().View.MoveTo(The<ScrollPane>().View.Offset + 16));
        _camera.Take("slot-end");
        Back();
        foreach (var type in PartTypes)
            VisitPart(type);

        Back();
    }

    private void Fit(ItemSlotWidget slot)
    {
        var setup = slot.ContentSelectSetupData!;
        var items = game.Get<ItemsService>();
        _ = items.GetItemStates(setup.Type).Reverse().Any(part => !items.IsItemEquipped(part.ItemId, part.Id) && setup.Equip(part.Id));
    }

    private void VisitPart(ItemType type)
    {
        var slot = game.World.FindAll<ItemSlotWidget>().First(slot => slot.RelevantItemType == type);
        var data = new SetupDataContainer().Set(slot.InventoryItemHost.CurrentData!.Descriptor);
        _meter.Measure($"{type}", () => Fire(new RequestChangePanelSignal(ItemManagementPanel.PanelNameOf(type), data)));
        _camera.Take($"part-{type}");
        Back();
    }

    private void VisitShop()
    {
        _meter.Measure("shop", () => _player.Click(The<HomeLinks>().ShopButton));
        _camera.Take("shop");
        _meter.Measure("shop, weapons", () => Fire(new ShopDisplayedTypeSelectedSignal(ItemType.Weapon)));
        _camera.Take("shop-weapons");
        var scroll = The<InventoryPanel>().ItemList.Scroll!;
        _meter.Measure("shop, scrolled", () => { }, () => scroll.MoveTo(scroll.Offset + 16));
        _meter.Measure("shop, at rest", () => { });
    }

    private void Observe(int steps)
    {
        for (int step = 0; step < Math.Abs(steps); step++)
        {
            Fire(new ChangeObservedSlotSignal(Math.Sign(steps)));
            game.RunFor(2);
        }
    }

    private void Back()
    {
        _player.Press(Key.Escape);
        game.RunFor(1.5f);
    }

    private T The<T>() where T : Component => game.World.FindAll<T>().Single();

    private void Fire<T>(T signal) where T : struct => game.Get<SignalBus>().FireSignal(signal);
}
