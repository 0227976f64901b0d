using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.BackendLogging;
using MorvelLib.ServerClientUtils;
using MorvelLib.SharedLogicClient;
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;
using S;

namespace Brakmoor.Client.Tests.Backend;

public sealed class OutageTests : JoinedServicesTest
{
    private const string ConnectionWindow = "Error/ConnectionProblem/Title";

    [Theory, InlineData(0), InlineData(5)]
    public void Commands_made_without_the_server_arrive_after_a_restart_even_if_a_refund_has_expired(int hoursAway)
    {
        Start();
        SharedLogicCommand.TicketModule.ScheduleTicketRefund("admission_battle_rating");
        Sync();

        Services.Stop();
        Earn();
        SharedLogicCommand.TicketModule.ScheduleTicketRefund("admission_battle_rating");
        Game.RunFor(10);
        Assert.True(Game.Get<NetworkState>().OfflineMode);
        Assert.False(Shows(Game, ConnectionWindow));
        long brass = Brass;
        Game.Time.Skip(TimeSpan.FromHours(hoursAway));
        Game.Close();

        Services.Start();
        Start();
        Sync();
        SharedLogicCommand.TicketModule.ExecuteTicketRefund();
        Sync();

        DeleteLocalSave();
        Start();
        Assert.Equal(brass, Brass);
    }

    [Fact]
    public void Nothing_is_granted_twice_when_every_response_is_lost_once()
    {
        using var proxy = new LossyProxy(Services.Address) { LosesResponse = call => call % 2 == 1 };
        Game.Launch = new LaunchOptions { Server = proxy.Address };
        Start();
        Earn();
        long expected = Brass + PromoGift;
        Assert.Equal(PromoCodeResponseCode.ACTIVATED, Redeem(PromoCode));
        Sync();

        DeleteLocalSave();
        Start();
        Assert.Equal(expected, Brass);
        Assert.InRange(proxy.LostCount, 5, 100);
    }

    [Fact]
    public void A_batch_that_was_committed_but_never_confirmed_is_not_applied_again()
    {
        using var proxy = new LossyProxy(Services.Address);
        Game.Launch = new LaunchOptions { Server = proxy.Address };
        Start();
        Sync();

        proxy.LosesResponse = _ => true;
        Earn();
        Game.RunUntil(() => proxy.LostCount > 0);
        long brass = Brass;
        Game.Close();

        proxy.LosesResponse = _ => false;
        Services.Start();
        Start();
        Sync();
        Assert.Equal(brass, Brass);
    }

    [Fact]
    public void A_dead_server_at_login_opens_the_connection_window_until_it_is_back()
    {
        Services.Stop();
        WaitFor(Game.Start(), ConnectionWindow);
        Assert.True(Shows(Game, Services.Address.Root));
        Player.Click("Loading/TryAgain");
        Game.RunFor(4);
        Assert.False(Shows(Game, ConnectionWindow));
        WaitFor(Game, ConnectionWindow, seconds: 3);

        Services.Start();
        Game.RunTo(SceneType.Menu).RunFor(1);
        Assert.False(Shows(Game, ConnectionWindow));
        Assert.All(Game.Log.TakeErrors(), error => Assert.Matches("manifest|unavailable", error));
    }

    [Fact]
    public void A_promo_code_that_no_server_answers_is_reported_and_can_be_entered_again()
    {
        Start();
        Sync();
        Services.Stop();
        Game.Get<DeveloperService>().UsePromocode(PromoCode);
        WaitFor(Game, "ServerUnreachable", seconds: 6);

        Services.Start();
        Assert.Equal(PromoCodeResponseCode.ACTIVATED, Redeem(PromoCode));
    }

    [Fact]
    public void The_connection_window_waits_for_the_end_of_a_battle()
    {
        Start();
        Sync();
        Game.Get<MorvelLib.ClientConfig.Config>().EnableOfflineSharedLogic = false;
        Game.Get<BackendEventProcessor>().AllowDisconnectWindow = false;
        Services.Stop();
        Earn();
        Game.RunFor(5);
        Assert.False(Shows(Game, ConnectionWindow));

        Game.Get<BackendEventProcessor>().AllowDisconnectWindow = true;
        Assert.True(Shows(Game, ConnectionWindow));

        long brass = Brass;
        Services.Start();
        Game.RunUntil(() => !Shows(Game, ConnectionWindow)).RunFor(1);
        Start();
        Assert.Equal(brass, Brass);
        Assert.All(Game.Log.TakeErrors(), error => Assert.StartsWith("backend connection problems", error));
    }

    [Fact]
    public void An_idle_game_asks_for_the_time_once_a_minute_however_busy_it_was()
    {
        Start();
        for (int purchase = 0; purchase < 5; purchase++)
        {
            Earn();
            Sync();
        }

        Game.CloseWindows().RunFor(65);
        int responses = 0;
        Game.Get<RequestQueue>().OnComplete += (_, _) => responses++;
        Game.RunFor(120);
        Assert.InRange(responses, 1, 3);
    }

    [Theory, InlineData(2, true), InlineData(31 * 24, false)]
    public void After_a_sleep_the_season_pass_is_sold_once_the_server_has_told_that_its_season_still_runs(int hours, bool isSold)
    {
        using var proxy = new LossyProxy(Services.Address);
        Game.Launch = new LaunchOptions { Server = proxy.Address };
        Start();
        Game.ReachLevel(2).StartSeason();
        Sync();
        Player.Click(Game.World.Find<BattlePassButton>()!);
        Game.RunFor(2);
        Player.Click("Menu/UI/BattlePass/GetPass");
        Game.RunFor(2);

        proxy.LosesResponse = _ => true;
        Game.Time.Sleep(TimeSpan.FromHours(hours));
        Buy();
        Game.RunFor(5);
        Assert.False(Game.Get<InappService>().PurchaseInProgress);
        WaitFor(Game, ConnectionWindow, seconds: 6);
        Player.Click("Menu/Dialog/Ok");
        Game.RunFor(1);

        Buy();
        proxy.LosesResponse = _ => false;
        Game.RunFor(3);
        Assert.Equal(isSold, Game.Get<InappService>().PurchaseInProgress);
        Assert.Equal(!isSold, Game.World.Find<BPSeasonStartWindow>() != null);

        void Buy()
        {
            string price = Game.TextOf("Menu/UI/BattlePass/BuyFor").Split('{')[0];
            Player.Click(Game.World.FindAll<Button>().Single(button => button.Caption.Value.StartsWith(price, StringComparison.Ordinal)));
        }
    }

    private void DeleteLocalSave()
    {
        Game.Close();
        File.Delete(Assert.Single(Directory.GetFiles(Game.DataFolder, "database_*.sqlite")));
    }
}
