/*
 * Exercises rewarded adverts through AdsService with the demo provider. `Show` sends a request
 * whose result lands in `_answers`, while the subscription made in the constructor collects the
 * funnel steps in `_steps`. The tests let game time pass and then check these lists, where the
 * order of the answers matters as well as their number.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Features;
using Brakmoor.Client.Tests.Ui.Menu;
using MorvelLib.SharedLogicClient.Common.Core.Features.Ads;
using static Brakmoor.Client.Features.AdFunnelStep;

namespace Brakmoor.Client.Tests.Features;

public sealed class AdsTests : MenuTest
{
    private readonly List<bool> _answers = [];
    private readonly List<AdFunnelStep> _steps = [];

    public AdsTests()
    {
        Settle();
        Game.Get<SignalBus>().Subscribe<AdFunnelSignal>(signal => _steps.Add(signal.Step), this);
    }

    private DemoAdvertising Provider => (DemoAdvertising)Game.Get<IAdvertising>();

    [Theory]
    [InlineData("end", true)]
    [InlineData("skip", false)]
    [InlineData("escape", false)]
    [InlineData("scene change", false)]
    public void An_advert_answers_once_and_counts_only_if_it_ran_to_its_end(string ending, bool isWatched)
    {
        Show();
        // Half a second before the end nothing may be answered yet; the row "end" then simply lets
        // the rest run out.
        Game.RunFor(DemoAdvertCard.Seconds - .5f);
        Assert.Empty(_answers);

        if (ending == "skip")
            Player.Click("Menu/Advert/Skip");
        else if (ending == "escape")
            Player.Press(Key.Escape);
        else if (ending == "scene change")
            Game.Scenes.LoadScene(SceneType.Menu);
        Game.RunFor(3);

        Assert.Equal([isWatched], _answers);
        Assert.Equal([Available, Started, isWatched ? Watched : Canceled], _steps);
        Assert.Null(Game.World.Find<DemoAdvertCard>());
    }

    [Fact]
    public void One_request_can_wait_for_the_next_advert_and_a_second_is_refused()
    {
        Show();
        Show(wait: 10);
        Show(wait: 10);
        // The first advert is running and the second request holds the waiting place, so this one
        // answer belongs to the third.
        Assert.Equal([false], _answers);

        Game.RunFor(DemoAdvertCard.Seconds * 2 + 1);

        Assert.Equal([false, true, true], _answers);
        Assert.Contains(Waited, _steps);
    }

    [Fact]
    public void A_waiting_request_gives_up_at_its_deadline()
    {
        Show();
        Show(wait: 1);

        Game.RunFor(DemoAdvertCard.Seconds * 2 + 1);

        // The one-second wait runs out while the first advert is still playing, so the refusal
        // arrives before the first request's success.
        Assert.Equal([false, true], _answers);
    }

    [Fact]
    public void After_a_failed_show_and_a_failed_load_the_service_recovers_by_itself()
    {
        Provider.Fault = DemoAdvertising.Faults.Show | DemoAdvertising.Faults.Load;
        Show();
        Settle();
        Provider.Fault = DemoAdvertising.Faults.None;
        // No request is made in these five seconds, so the service has to load the next advert on
        // its own.
        Game.RunFor(5);
        Show();
        Game.RunFor(DemoAdvertCard.Seconds + 1);

        Assert.Equal([false, true], _answers);
        Assert.Equal(2, Game.Log.TakeErrors().Count(error => error.StartsWith("ADS::ERROR::", StringComparison.Ordinal)));
    }

    private void Show(float wait = 0) => Game.Get<AdsService>().ShowRewardedAd(_answers.Add, AdSource.GetTicket, wait);
}
