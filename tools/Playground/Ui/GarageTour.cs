/*
 * Drives a running game through hangar, garage and shop, taking named pictures and measuring
 * chosen steps on the way. The three visits share one game and must keep their order: the hangar
 * visit gives the player the items and ends at the bay whose vehicle the garage visit then fits
 * out and upgrades. Most steps click real buttons, while some fire the signals directly. The exit
 * code is 1 if the game logged any error.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Signals;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Brakmoor.Testing;
using CommonProtocol.Constants;
using Menu.VehiclesManagement;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;
using QV.UI.Menu.Inventory;
using QV.UI.Menu.Widgets;
using QVUtils.Sources.Extensions;
using UI.Menu.VehicleManagement;

namespace Brakmoor.Playground.Ui;

/// <summary>Walks through the garage and the shop of a player who owns everything, takes pictures, and measures both.</summary>
internal sealed class GarageTour(RunningGame game, MenuCamera camera)
{
    /// <summary>
    /// These types are both given to the player and visited one by one in the garage, so a type
    /// added here also needs a slot on the vehicle.
    /// </summary>
    private static readonly ItemType[] PartTypes = [ItemType.Weapon, ItemType.Suspension, ItemType.Ability];

    private readonly MenuMeter _meter = new(game);
    private readonly UiDriver _player = new(game.World);

    [ConsoleRun("garage-tour", "FOLDER WIDTH HEIGHT LANGUAGE,…")]
    private static int Run(string[] words)
    {
        if (words is not [var folder, var width, var height, var languages])
            return ConsoleRun.WrongArguments;

        using var game = TourGame.StartAtHighQuality(width, height, languages);
        VehicleCatalogue.LoadMeshes();
        // The camera gets the whole list of languages, while the game itself starts in the first
        // of them.
        var tour = new GarageTour(game, new MenuCamera(game, folder, languages));
        tour.VisitHangar();
        tour.VisitGarage();
        tour.VisitShop();
        return game.ReportErrors();
    }

    private void VisitHangar()
    {
        game.FillSlot(1, "vehicle_highlander");
        game.OpenSlot(2);
        // Shards are given in amounts from 1 to 90 that depend only on the length of the id, so
        // they vary between items but repeat from run to run: a length of 12 gives 144 % 90 + 1 =
        // 55.
        foreach (var item in game.Get<Dictionary<string, ItemDef>>().Values)
        {
            if (item.ItemType == ItemType.Chassis || PartTypes.Contains(item.ItemType))
                PlayerScript.Give(item.Id);
            else if (item.ItemType == ItemType.Shard)
                PlayerScript.Give(item.Id, item.Id.Length * item.Id.Length % 90 + 1);
        }

        game.CloseWindows();
        // The moves in this visit, 3, -1 and -1, add up to one step forward. Changing one of them
        // changes which bay the garage visit works on.
        Observe(3);
        camera.Take("locked-bay");
        Observe(-1);
        camera.Take("empty-bay");
        _player.Click(game.The<HangarSlotInteractionModeController>().AddButton);
        camera.Take("selection");
        // A position beyond any content stands for the end of the list.
        game.The<SingleSelectInventoryItemScrollView>().Scroll!.MoveTo(float.MaxValue);
        camera.Take("selection-end");
        game.GoBack();
        Observe(-1);
    }

    private void VisitGarage()
    {
        _meter.Measure("garage", () => _player.Click(game.The<HomeLinks>().GarageButton));
        camera.Take("vehicle-bare");
        // The slots are collected before any is filled, so that changes to the scene while fitting
        // cannot disturb the search.
        foreach (var slot in game.World.FindAll<ItemSlotWidget>().ToList())
            Fit(slot);

        camera.Take("vehicle");
        _meter.Measure("slot list", () => _player.Click(game.World.FindAll<ItemSlotWidget>().First()));
        _player.Click(game.The<SlotContentsSelectionWidget>().OwnedItems.Hosts[1]);
        camera.Take("slot");
        // Needs at least one reachable weapon that asks for too much energy, or First throws. This
        // depends on the parts fitted above.
        _player.Click(game.World.FindAll<InventoryItemHost>().First(IsTooHungry));
        camera.Take("slot-no-energy");
        // Nothing is done to begin with. The second action scrolls 16 further from wherever the
        // list then is.
        _meter.Measure("slot list, scrolled", () => { }, () => game.The<ScrollPane>().View.MoveTo(game.The<ScrollPane>().View.Offset + 16));
        camera.Take("slot-end");
        game.GoBack();
        foreach (var type in PartTypes)
            VisitPart(type);

        UpgradeVehicle();
        game.GoBack();
    }

    /// <summary>Whether the card shows a weapon that the vehicle has no energy for, and can be clicked.</summary>
    private bool IsTooHungry(InventoryItemHost host) =>
        host.CurrentData is { ShowCanBeEquipedInfo: true, CanBeEquiped: false } && _player.CanReach(host.Button);

    /// <summary>To its next tier, for which there are not enough gears.</summary>
    private void UpgradeVehicle()
    {
        var hangar = game.Get<HangarVehicleService>();
        var vehicle = hangar.GetVehicleDescriptorFromSlotPoint(hangar.ObservedSlotIndex)!;
        // The money comes first, because the upgrades below are paid for with it.
        PlayerScript.Give(ItemsConstants.CurrencySoft, 1_000_000);
        // The level is read once and then only counted: from level 1 with a maximum of 10, this
        // makes nine upgrades.
        for (int level = vehicle.State.UpgradeLevel; level < vehicle.Def.MaxLevel; level++)
            game.Get<UpgradesManagementService>().UpgradeItem(vehicle.State.Id);
        camera.Take("vehicle-next-tier");
        _player.Click(game.The<ItemSheet>().SceneObject.GetBelow<UpgradeButtonContainerWidget>()!);
        camera.Take("vehicle-no-gears");
        game.CloseAllWindows();
    }

    private void Fit(ItemSlotWidget slot)
    {
        var setup = slot.ContentSelectSetupData!;
        var items = game.Get<ItemsService>();
        // Any serves as a loop that ends at the first part that can be equipped. It starts from
        // the last part and passes over those already in use before trying to equip them. If
        // nothing fits, the slot stays as it is.
        _ = items.GetItemStates(setup.Type).Reverse().Any(part => !items.IsItemEquipped(part.ItemId, part.Id) && setup.Equip(part.Id));
    }

    private void VisitPart(ItemType type)
    {
        var slot = game.World.FindAll<ItemSlotWidget>().First(slot => slot.RelevantItemType == type);
        // The panel is opened for the part that sits in the slot, so the slot must have been
        // filled by Fit before.
        var data = new SetupDataContainer().Set(slot.InventoryItemHost.CurrentData!.Descriptor);
        _meter.Measure($"{type}", () => game.Fire(new RequestChangePanelSignal(ItemManagementPanel.PanelNameOf(type), data)));
        camera.Take($"part-{type}");
        game.GoBack();
    }

    private void VisitShop()
    {
        _meter.Measure("shop", () => _player.Click(game.The<HomeLinks>().ShopButton));
        camera.Take("shop");
        // Takes the first offer that is active, and throws if there is none.
        _player.Click(game.World.FindAll<PurchaseInteractionItemHostAttachment>().First(offer => offer.IsActive).BuyButtonRoot);
        camera.Take("shop-purchase");
        game.CloseAllWindows();
        _meter.Measure("shop, weapons", () => game.Fire(new ShopDisplayedTypeSelectedSignal(ItemType.Weapon)));
        camera.Take("shop-weapons");
        foreach (var type in (ItemType[])[ItemType.Suspension, ItemType.Ability])
        {
            game.Fire(new ShopDisplayedTypeSelectedSignal(type));
            camera.Take($"shop-{type}");
        }

        // Read after the last type was selected, so the scrolling is measured on the list of
        // abilities.
        var scroll = game.The<InventoryPanel>().ItemList.Scroll!;
        _meter.Measure("shop, scrolled", () => { }, () => scroll.MoveTo(scroll.Offset + 16));
        // With nothing to do, this measures the open shop by itself, for comparison with the
        // scrolling.
        _meter.Measure("shop, at rest", () => { });
    }

    /// <summary>
    /// The sign gives the direction and the size the number of moves, so 3 fires three signals of
    /// 1, -1 fires one of -1, and 0 does nothing. The game runs on after each signal, so that one
    /// move can play out before the next begins.
    /// </summary>
    private void Observe(int steps)
    {
        for (int step = 0; step < Math.Abs(steps); step++)
        {
            game.Fire(new ChangeObservedSlotSignal(Math.Sign(steps)));
            game.RunFor(2);
        }
    }
}
