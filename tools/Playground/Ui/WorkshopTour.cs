/*
 * Plays through the crafting panels of a running game and saves a picture at each stage, while a
 * meter measures how panels and lists open. Run prepares the player's level and money, then visits
 * the workshop, the laboratory and the recycler on that one game, so items and levels carry over.
 * The visits set up state through services and script calls, and use Open, Press and Fill to act
 * as the player would. Many steps rely on the window that the step before left open, so their
 * order matters.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Client.Features;
using Brakmoor.Client.Signals;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Brakmoor.Testing;
using CommonProtocol.Constants;
using QV.UI.Menu;
using QV.UI.Menu.Disassembling;
using QV.UI.Menu.Merging;
using QV.UI.StrategicMap;

namespace Brakmoor.Playground.Ui;

/// <summary>Walks through the workshop, the laboratory and the recycler, takes pictures, and measures them.</summary>
internal sealed class WorkshopTour(RunningGame game, string folder, string languages)
{
    private readonly MenuCamera _camera = new(game, folder, languages);
    private readonly MenuMeter _meter = new(game);
    private readonly UiDriver _player = new(game.World);

    private WorkshopService Workshop => game.Get<WorkshopService>();

    [ConsoleRun("workshop-tour", "FOLDER WIDTH HEIGHT LANGUAGE,…")]
    private static int Run(string[] words)
    {
        // Exactly four words are accepted; anything else ends before a game is started.
        if (words is not [var folder, var width, var height, var languages])
            return ConsoleRun.WrongArguments;

        using var game = TourGame.StartAtHighQuality(width, height, languages);
        VehicleCatalogue.LoadMeshes();
        // The level is raised before the menu loads, and the windows are closed after it has
        // arrived, so that nothing covers the first picture.
        game.ReachLevel(11);
        game.Scenes.LoadScene(SceneType.Menu);
        game.RunTo(SceneType.Menu).CloseAllWindows();
        PlayerScript.Give(ItemsConstants.CurrencySoft, 150_000);
        PlayerScript.Give(ItemsConstants.CurrencyHard, 1_250);

        var tour = new WorkshopTour(game, folder, languages);
        tour.VisitWorkshop();
        tour.VisitLaboratory();
        tour.VisitRecycler();
        return game.ReportErrors();
    }

    private void VisitWorkshop()
    {
        PlayerScript.Give("shard_vehicle_coyote", 46);
        PlayerScript.Give("shard_weapon_hurricane", 41);
        Open(MenuPanelNames.Workshop);
        // Taken at level 11, before the step up to 14 below, to show the panel with less unlocked
        // progress.
        _camera.Take("workshop-early");
        _meter.Measure("recipes", () => Press("Workshop/Slot/Choose"));
        _camera.Take("workshop-production");
        game.GoBack();

        game.ReachLevel(14).CloseAllWindows();
        // Slot 3 must be bought before a recipe can be put into it below. Slot 4 is bought and
        // left empty.
        Workshop.InitiateSlotPurchase("workshop_slot_3");
        Workshop.InitiateSlotPurchase("workshop_slot_4");
        Workshop.SetProduction("workshop_slot_1", "recipe_weapon_hurricane");
        Workshop.SetProduction("workshop_slot_2", "recipe_vehicle_invader");
        Workshop.SetProduction("workshop_slot_3", "recipe_vehicle_coyote");
        // Together these calls give the slots different states for one picture: 1 is boosted but
        // not collected, 2 is left to the clock, and 3 is boosted and collected.
        Workshop.BoostWithCash("workshop_slot_1");
        Workshop.BoostWithCash("workshop_slot_3");
        Workshop.CollectItem("workshop_slot_3");
        game.Time.Skip(TimeSpan.FromHours(2));
        Open(nameof(StrategicModePanel));
        _camera.Take("map");
        Open(MenuPanelNames.Workshop);
        _camera.Take("workshop");

        // Three adverts are used up on slot 2 before its speed-up window is opened for the
        // picture.
        for (int advert = 0; advert < 3; advert++)
            Workshop.BoostWithAd("workshop_slot_2");
        Press("Workshop/Slot/SpeedUp");
        _camera.Take("workshop-boost");
        game.GoBack();
        _player.Click(game.The<OngoingProductionWidget>().SceneObject.GetBelow<IconButton>()!);
        _camera.Take("workshop-cancel");
        game.GoBack();
    }

    private void VisitLaboratory()
    {
        // Each call gives one item, so an id is listed twice to get two. The cast is needed
        // because a bare collection expression has no type for foreach.
        foreach (string id in (string[])["weapon_cyclone", "weapon_cyclone", "weapon_typhoon", "weapon_typhoon"])
            PlayerScript.Give(id);
        PlayerScript.Give("shard_weapon_typhoon", 14);
        Open(MenuPanelNames.Laboratory);
        // Slot 1 is opened while slot 0 is still empty, which is the case this picture is meant to
        // show.
        _player.Click(Jar(1));
        game.RunFor(1);
        _player.Click(game.The<ComponentSelectionSlideWindowContent>().SceneObject.GetBelow<ShardItemHost>()!);
        _camera.Take("laboratory-none");
        game.GoBack();

        // Takes the third entry of the list, so the inventory must hold at least three.
        _player.Click(game.The<InventoryItemScrollView>().Hosts[2]);
        Fill(0);
        _camera.Take("laboratory-half");
        _player.Click(Jar(1));
        _camera.Take("laboratory-choice");
        game.GoBack();
        Fill(1);
        Fill(2);
        _camera.Take("laboratory");
        Press("Laboratory/Merge");
        _camera.Take("laboratory-confirm");
        // Steps back from the question without confirming, so the merge is not carried out and the
        // filled slots remain.
        game.GoBack();
        _player.Click(game.The<MenuPage>().Title.SceneObject.GetBelow<IconButton>()!);
        _camera.Take("laboratory-help");
        game.GoBack();
    }

    private void VisitRecycler()
    {
        string[] spares = ["vehicle_journey", "weapon_hurricane", "suspension_4x4_rusty"];
        // ConvertAll keeps the order, so each owned id stands at the index of its item id and Zip
        // can pair them below.
        string[] ownedIds = Array.ConvertAll(spares, PlayerScript.Acquire);
        Open(MenuPanelNames.Recycler);
        _camera.Take("recycler-empty");
        // The action runs inside the meter, which both opens the list and measures it.
        _meter.Measure("item lists", () => Press("Menu/UI/Disassembling/Choose"));

        var items = game.Get<ItemsService>();
        foreach (var (itemId, ownedId) in spares.Zip(ownedIds))
            game.The<DisassemblingPanel>().AddItemToSlot(items.GetItemDescriptor(items.GetItemState(itemId, ownedId)!));
        _player.Click(game.The<DisassemblingSlidingPanelContent>().SceneObject.GetBelow<InventoryItemHost>()!);
        _camera.Take("recycler-choice");
        Press("Menu/UI/Interaction/Unequip");
        _camera.Take("recycler-unequip");
        // The dialog is cancelled, so the item stays equipped; the list is then left with GoBack.
        Press("Menu/Dialog/Cancel");
        game.RunFor(1);
        game.GoBack();
        _camera.Take("recycler");
        Press("Menu/UI/Disassembling/Recycle");
        _camera.Take("recycler-warning");
        Press(LocalizationKeys.Ok);
        // A short run catches the ride in motion. A longer one could miss it and show the rewards
        // already.
        game.RunFor(.4f);
        game.TakePicture(System.IO.Path.Combine(folder, "recycler-ride.png"));
        _camera.Take("recycler-rewards");
    }

    /// <summary>
    /// Single throws unless exactly one jar has this slot id, so a wrong or repeated id stops the
    /// tour here.
    /// </summary>
    private InventoryItemHost Jar(int slot) => game.World.FindAll<MergingRecipeComponentDisplay>()
        .Single(jar => jar.ComponentSlotId == slot).SceneObject.GetBelow<InventoryItemHost>()!;

    /// <summary>
    /// The run after each click gives the selection window time to open and then to close, so the
    /// next click meets a settled screen.
    /// </summary>
    private void Fill(int slot)
    {
        _player.Click(Jar(slot));
        game.RunFor(1);
        Press("Laboratory/ItemSelect/Use");
        game.RunFor(1);
    }

    private void Open(string panelName) =>
        _meter.Measure(panelName, () => game.Fire(new RequestChangePanelSignal(panelName)));

    /// <summary>
    /// Clicks the control by its words in the current language, so the tour works in any language
    /// as long as the key is the one on screen.
    /// </summary>
    private void Press(string key) => _player.Click(game.Get<ILocalization>().Get(key));
}
