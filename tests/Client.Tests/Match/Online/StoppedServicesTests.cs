using Brakmoor.Client.App;
using Brakmoor.Client.Match;
using Brakmoor.Client.Tests.Backend;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Tests.Match.Online;

public sealed class StoppedServicesTests : JoinedServicesTest
{
    [Fact]
    public void A_search_gives_one_message_and_the_hangar_and_the_next_works_when_the_services_are_back()
    {
        Start();
        Services.Stop();

        Game.Get<SignalBus>().FireSignal(new TryStartBattleSignal());
        Game.RunUntil(() => Game.World.Find<FailurePanel>() != null).RunFor(1);
        Assert.Contains(Game.TextOf("ServerUnreachable"), Game.World.FindAll<Text>().Select(text => text.Value));
        Assert.False(Game.Get<UIWindowsService>().AnyWindow);
        Assert.NotEmpty(Game.Log.TakeErrors());

        Player.Click("Loading/ToHangar");
        Game.RunTo(SceneType.Menu).RunFor(1);
        Assert.False(Game.Get<UIWindowsService>().AnyWindow);

        Services.Start();
        Game.Get<SignalBus>().FireSignal(new TryStartBattleSignal());
        Game.RunUntil(() => Game.Get<RealtimeClient>().State == RealtimeState.Joined);
    }
}
