/*
 * Counts how often a bot's behaviour tree is updated in two simulated seconds, with
 * CountingController replacing the update by a counter.
 */
using Brakmoor.Client.Battle.Bots;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Tests.Battle.Bots;

public sealed class BotTurnsTests() : BotTest(typeof(CountingController))
{
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_bot_thinks_equally_often_at_every_frame_rate_even_after_others_have_left(int framesPerSecond)
    {
        var bot = Enter(Ally).SceneObject.Require<CountingController>();
        // This controller is removed at once, and its absence must not change how often the
        // remaining bot is updated.
        Enter(Enemy, at: new(0, 0, 70)).SceneObject.Require<CountingController>().RemoveComponentNow();

        bot.Thoughts = 0;
        for (int frame = 0; frame < 2 * framesPerSecond; frame++)
            World.Frame(1f / framesPerSecond);

        // About 30 updates a second, so at 144 frames a second most of the 288 frames must pass
        // without one.
        Assert.InRange(bot.Thoughts, 59, 61);
    }

    private sealed class CountingController : VehicleAIController
    {
        public int Thoughts { get; set; }

        public override void UpdateBT() => Thoughts++;

        protected override BehaviourTree BuildBehaviourTree() => new();

        protected override Blackboard BuildBlackboard() => new();
    }
}
