/*
 * Drives a running game through its chests, store and offers from the console and saves pictures
 * into a folder. Run starts the game and calls the visits in a fixed order that matters: the new
 * player's panels are taken before any keys are given or the level is raised. The visits mix
 * clicks through the UI driver with direct calls to services, and share one game, so each begins
 * with what the last one left. ShootWindow and Back clear the screen between steps.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Brakmoor.Testing;
using Common.Core.Features.Purchasing;
using CommonProtocol.Constants;

namespace Brakmoor.Playground.Ui;

/// <summary>Takes pictures of the chests, the offers, the store and the tickets.</summary>
internal sealed class StoreTour(RunningGame game, string folder, string languages)
{
    private readonly UiDriver _player = new(game.World);
    private readonly MenuCamera _camera = new(game, folder, languages);

    private UIWindowsService Windows => game.Get<UIWindowsService>();

    [ConsoleRun("store-tour", "FOLDER WIDTH HEIGHT LANGUAGE,…")]
    private static int Run(string[] words)
    {
        // The list pattern matches exactly four words; with fewer or more, no game is started.
        if (words is not [var folder, var width, var height, var language])
            return ConsoleRun.WrongArguments;

        using var game = TourGame.StartAtHighQuality(width, height, language);
        var tour = new StoreTour(game, folder, language);
        tour.AsNewPlayer();
        tour.VisitChests();
        tour.VisitStore();
        tour.VisitOffers();
        // Reported at the very end, so that errors from every visit count towards the result.
        return game.ReportErrors();
    }

    private void AsNewPlayer()
    {
        game.OpenPanel(nameof(ChestsPanel));
        _camera.Take("chests-new");
        Back();
        game.OpenPanel(nameof(OffersPanel));
        _camera.Take("offers-new");
        game.Get<DailyRewardsService>().ClaimReward("");
        ShootWindow("daily-reward");
        _camera.Take("offers-claimed");
        game.Get<DailyRewardsService>().ClaimReward(BasicDailyRewardValidators.AdsKey);
        game.RunFor(1);
        game.TakePicture(System.IO.Path.Combine(folder, "advert.png"));
        game.CloseWindows();
        Back();
    }

    private void VisitChests()
    {
        PlayerScript.Give(ItemsConstants.CurrencyKeys, 900);
        game.CloseWindows();
        game.OpenPanel(nameof(ChestsPanel));
        _camera.Take("chests");
        // Several pictures may carry this name and the last one found is clicked. Last throws if
        // there is none.
        _player.Click(game.World.FindAll<Pressable>().Last(picture => picture.Name == "ChestPicture"));
        ShootWindow("chest-contents");
        _player.Click(game.World.Find<MegaChestWidget>()!.SceneObject.GetBelow<IconButton>()!);
        ShootWindow("hoard");
        game.Get<ChestsPanel>().OpenChest("product_chest_strongbox", 1);
        _camera.Take("roll");
        // Waits for the widget itself instead of a fixed time, so the picture shows the prize
        // however long the roll takes.
        game.RunUntil(() => game.World.Find<RouletteRewardWidget>() != null);
        _camera.Take("chest-won");
        game.RunFor(4);
        _camera.Take("chest-reward");
        game.Get<ChestsPanel>().OpenChest("product_chest_tin", 12);
        game.RunFor(8);
        // Taken 8 into the opening of twelve chests, while the 30 more that follow give the rest
        // time to finish before the rewards are taken.
        game.TakePicture(System.IO.Path.Combine(folder, "roll-many.png"));
        game.RunFor(30);
        _camera.Take("chest-rewards");
        Back();
        // Given late, so that the earlier hoard picture shows the chest before these keys arrive
        // and this one shows it after.
        PlayerScript.Give(ItemsConstants.CurrencyMegaKeys, 100);
        game.CloseWindows();
        _camera.Take("hoard-ready");
        game.Get<ChestsPanel>().OpenChest(ItemsConstants.MegaChestId, 1);
        game.RunFor(20);
        _camera.Take("hoard-reward");
        Back();
        Back();
    }

    private void VisitStore()
    {
        Windows.OpenInAppPurchasesWindow();
        _camera.Take("store");
        game.Get<PurchaseService>().PurchaseInappProduct("hardpack_3", CartType.InappShop, null);
        ShootWindow("purchase");
        Windows.OpenKeysStoreWindow();
        ShootWindow("keys");
        game.Get<TicketsService>().GetMoreTickets(ItemsConstants.TicketId);
        ShootWindow("tickets");
    }

    private void VisitOffers()
    {
        var offers = game.Get<OffersService>();
        game.ReachLevel(14);
        game.CloseWindows();
        // The level and the clock are both moved on before the refresh, so that the offers are
        // worked out from the new state.
        game.Time.Skip(TimeSpan.FromMinutes(2));
        offers.RefreshOffers();
        game.RunFor(5);
        game.CloseWindows();
        _camera.Take("home");
        game.OpenPanel(nameof(OffersPanel));
        _camera.Take("offers");
        game.Get<OffersPanel>().ScrollRect.NormalizedPosition = 1;
        _camera.Take("offers-end");
        // Needs at least one active offer, since the first is taken without a check.
        var offer = new SetupDataContainer().Set(offers.CurrentActiveOffers[0].Id);
        Windows.ScheduleWindowOpening<OfferWindow, bool>(WindowParameters.DefaultUncached, offer);
        ShootWindow("offer");
    }

    private void ShootWindow(string name)
    {
        // The picture must come before the windows close. The short run afterwards lets the game
        // settle before the next step.
        _camera.Take(name);
        game.CloseWindows();
        game.RunFor(1);
    }

    private void Back()
    {
        game.GoBack();
        game.CloseWindows();
    }
}
