using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using CommonProtocol.Constants;
using QV.UI.Menu.Base;
using UI.Menu.TopBar;
using static Brakmoor.Client.Ui.Framework.TopBarVisibleElementKey;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class TopBarTests : MenuTest
{
    private static readonly TopBarVisibleElementKey[] AtHome = [AccountInfo, Keys, Soft, Hard];

    public TopBarTests() => Settle();

    private IEnumerable<TopBarVisibleElementKey> Shown =>
        Game.World.FindAll<TopBarVisibleElement>().Where(element => element.Children[0].IsActive).Select(element => element.Key);

    private ChangePanelButton? SettingsButton => The<TopBarOverlayPanel>().SceneObject.GetBelow<ChangePanelButton>();

    [Fact]
    public void Counters_follow_the_balance_and_make_room_for_longer_numbers()
    {
        int owned = (int)Game.Get<ItemsService>().GetItemCount(ItemsConstants.CurrencyHard);
        PlayerScript.Give(ItemsConstants.CurrencyHard, 9_060 - owned);
        Settle();

        Assert.Equal("9 060", Counter(CurrencyType.Hard).Caption.Value);
        Assert.True(Counter(CurrencyType.Soft).Box.ScreenRect.Right < Counter(CurrencyType.Hard).Box.ScreenRect.Left);
        Assert.True(Counter(CurrencyType.Hard).Box.ScreenRect.Right < SettingsButton!.Box.ScreenRect.Left);
    }

    [Fact]
    public void The_badge_shows_a_level_that_is_reached_in_the_hangar()
    {
        PlayerScript.Give(ItemsConstants.Experience, 5_000);
        Game.CloseWindows();
        Settle();

        int level = Game.Get<PlayerLevelManagementService>().CurrentLevel;
        Assert.True(level > 1);
        Assert.Contains(The<LevelPlate>().SceneObject.AllBelow<Text>(), text => text.Value == $"{level}");
    }

    [Fact]
    public void A_window_has_its_own_elements_and_the_back_button_until_it_closes()
    {
        OpenWindow([Gears, Tickets]);
        Settle();
        Assert.Equal([Gears, Tickets], Shown.OrderDescending());
        Assert.Null(SettingsButton);

        Click(The<PreviousPanelButton>());
        Assert.Equal(AtHome.Order(), Shown.Order());
        Assert.Empty(Game.World.FindAll<PreviousPanelButton>());
    }

    [Fact]
    public void An_element_that_stays_glides_to_its_new_place()
    {
        var keys = Counter(CurrencyType.Keys).Box;
        float start = keys.ScreenRect.Left, longestStep = 0;
        OpenWindow([Keys]);
        for (int frame = 0; frame < 100; frame++)
        {
            float before = keys.ScreenRect.Left;
            Game.Step();
            longestStep = Math.Max(longestStep, Math.Abs(keys.ScreenRect.Left - before));
        }

        Assert.InRange(longestStep, 1, (keys.ScreenRect.Left - start) / 3);
    }

    [Fact]
    public void What_changed_while_the_bar_was_hidden_is_there_when_it_comes_back()
    {
        var bar = The<TopBarOverlayPanel>();
        bar.Show(false);
        OpenWindow(TopBarVisibleElement.ClearTopBar);
        Settle();
        bar.Show(true);

        Assert.Empty(Shown);
        Click(The<PreviousPanelButton>());
        Assert.Equal(AtHome.Order(), Shown.Order());
    }

    private CurrencyWidget Counter(CurrencyType type) => Game.World.FindAll<CurrencyWidget>().Single(widget => widget.CurrencyType == type);

    private void OpenWindow(List<TopBarVisibleElementKey> elements) =>
        Game.Get<UIWindowsService>().OpenDialog(WindowParameters.Default, new DialogWindowSetupData { _OverrideTopBarElements = elements });
}
