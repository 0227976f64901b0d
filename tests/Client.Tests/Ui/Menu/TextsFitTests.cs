/*
 * Walks through the panels, pass tabs and windows of the menu in each language and looks for texts
 * that do not fit. Visit, VisitPass and VisitWindows bring a place onto the screen, and Look then
 * collects the texts that are cut. The findings gather in one list that is judged at the end, so a
 * single run reports them together. To cover a new panel, add its name to Panels; a new window
 * needs an Open call in VisitWindows.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using Menu.UserInfoManagement;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;
using QV.UI.Menu.Leagues;
using QV.UI.StrategicMap;
using UI.Menu.Settings;
using UI.Menu.TopBar;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class TextsFitTests : MenuTest
{
    /// <summary>The season with the longest name.</summary>
    private static readonly DateTimeOffset Autumn = new(2027, 9, 20, 12, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// The battle pass is not here, because VisitPass goes through its tabs one by one.
    /// </summary>
    private static readonly string[] Panels =
    [
        MenuPanelNames.Home, nameof(SettingsPanel), nameof(LeaguePanel), nameof(ChestsPanel), nameof(OffersPanel), nameof(StrategicModePanel),
        nameof(InventoryPanel), MenuPanelNames.Workshop,
    ];

    private readonly List<string> _cutOff = [];

    private UIWindowsService Windows => Game.Get<UIWindowsService>();
    private BattlePassService Pass => Game.Get<BattlePassService>();

    [Fact]
    public void No_text_is_cut_off_in_any_language()
    {
        // Skips by the difference from the present time, so the clock stands at that date wherever
        // it began. This must come before StartSeason, so that the season begins at that date.
        Game.Time.Skip(Autumn - Game.Time.GetUtcNow());
        Game.ReachLevel(12).StartSeason();

        foreach (string language in Game.Get<ILocalization>().Languages)
        {
            // The language changes in the running game, so the places are visited again for each
            // one.
            Game.Get<ILocalization>().CurrentLocale = language;
            foreach (string panel in Panels)
                Visit(panel);
            VisitPass();
            VisitWindows();
        }

        // The joined list is the failure message, with one line for each text that is cut.
        Assert.True(_cutOff.Count == 0, string.Join('\n', _cutOff));
    }

    private void Visit(string panel)
    {
        // Asks for the panel by signal, so the walk does not depend on buttons whose texts change
        // with the language.
        Fire(new RequestChangePanelSignal(panel));
        Look(panel);
    }

    private void VisitPass()
    {
        Visit(MenuPanelNames.BattlePass);
        // Valid only after Visit has opened the panel; the tabs are taken from it and not counted
        // here.
        var tabs = Game.World.Find<BattlePassPanel>()!.TabGroup;
        for (int tab = 0; tab < tabs.TabMappings.Count; tab++)
        {
            tabs.SetSelectedTab(tab);
            Look($"tab {tab} of the pass");
        }
    }

    private void VisitWindows()
    {
        var chests = Game.Get<ChestsService>();
        // The perks of the season fill the item list window below. The query runs only when that
        // window is opened.
        var perks = Pass.AllCurrentSeasonRewards.Where(reward => Pass.GetRewardType(reward) == ItemType.Perk).Select(Pass.MakeWidgetData);
        var rewards = Pass.AllCurrentSeasonRewards.Select(Pass.MakeWidgetData).ToList();
        Open(Pass.OpenBuyPassWindow);
        Open(Pass.PurchaseLevel);
        Open(Pass.ShowBattlePassPuchasedWindow);
        Open<BPSeasonStartWindow, bool>(new SetupDataContainer());
        // The window gets the first reward and also the whole list, so the season must have at
        // least one reward.
        Open<BattlePassFeatureWindow, BattlePassFeatureWindow.WindowResult>(
            new SetupDataContainer().Set(new BattlePassFeatureWindow.SetupData(rewards[0], rewards)));
        Open(() => Windows.OpenItemListWindow(new ItemsListWindowData(
            [.. perks.Select(perk => perk.Descriptor)], "Menu/UI/BattlePass/Tab/Perks", "Menu/UI/BattlePass/SeasonPass",
            ItemListWindowDescriptionType.None)));
        Open(() => Windows.OpenChestInfoWindow(chests.GetChestProductData(ItemsConstants.MegaChestId), isMegaChest: true, origin: null));
        Open<ChestInfoWindow, bool>(new SetupDataContainer().Set(chests.GetChestProductData("product_chest_strongbox")));
        Open(() => Game.Get<ItemsService>().ShowRewardWindow(rewards));
        Open(Windows.OpenInAppPurchasesWindow);
        Open(Windows.OpenKeysStoreWindow);
        Open(() => Game.Get<TicketsService>().GetMoreTickets(ItemsConstants.TicketId));
        Open(() => Windows.OpenInfoWindow<TicketInfoWindowLayout>());
        Open(() => Windows.OpenInfoWindow<EventInfoWindowLayout>());
        // The callback does nothing, since the window is only looked at and no code is entered.
        Open(() => Windows.OpenPromocodeWindow(_ => { }));
        Open(() => Windows.OpenChangeNicknameWindow(Game.Get<AccountInfoService>()));
    }

    /// <summary>
    /// For windows that are opened by their type: wraps the scheduling in an action and hands it to
    /// the other overload, which looks and closes.
    /// </summary>
    private void Open<TWindow, TResult>(SetupDataContainer data) where TWindow : WindowBase<TResult> =>
        Open(() => Windows.ScheduleWindowOpening<TWindow, TResult>(WindowParameters.DefaultCachedModalOnly, data));

    /// <summary>
    /// Closes each window before the next one opens, so windows do not pile up and a finding
    /// belongs to the one just opened.
    /// </summary>
    private void Open(Action open)
    {
        open();
        Look("a window");
        Game.CloseWindows();
    }

    private void Look(string place)
    {
        // Gives the new panel or window time to appear and be laid out before its texts are
        // measured.
        Game.RunFor(.4f);

        // The counters of the top bar have no width while they are hidden.
        var texts = Game.World.FindAll<Text>().Where(text => text.IsCut && text.SceneObject.GetAbove<TopBarOverlayPanel>() == null);
        // Notes language, place and text, because the same place is visited once per language.
        // AddRange runs the query at once, while the texts are still on the screen.
        _cutOff.AddRange(texts.Select(text => $"{Game.Get<ILocalization>().CurrentLocale}, {place}: {text.Value}"));
    }
}
