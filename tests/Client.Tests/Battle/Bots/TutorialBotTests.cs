/*
 * Steers a bot through the controller's commands alone: a move point and a target given while it
 * is off must do nothing for a second, yet take effect without being repeated once it is on.
 */
using Brakmoor.Client.Battle.Bots;

namespace Brakmoor.Client.Tests.Battle.Bots;

public sealed class TutorialBotTests() : BotTest(typeof(TutorialBotAIController))
{
    [Fact]
    public void A_scripted_bot_does_what_it_is_told_while_it_is_switched_on()
    {
        var target = Enter(Guest, at: new(-40, 0, 0));
        var bot = Enter(Ally);
        var mind = bot.SceneObject.Require<TutorialBotAIController>();
        var mark = World.Add(new SceneObject { At = new(20, 0, 20) }).Transform;
        World.Run(3);

        // Switched off twice, because one Enable(true) must still be enough to start it.
        mind.Enable(false);
        mind.Enable(false);
        mind.SetTargetMovePoint(mark);
        mind.SetAttackTarget(target);
        World.Run(1);
        Assert.InRange(Distance(bot, Vector3.Zero), 0, 0.2f);
        Assert.False(bot.WeaponsController!.Shooting);

        mind.Enable(true);
        AssertSoon(() => Distance(bot, mark.Position) < 3.5f && bot.WeaponsController.Shooting, seconds: 10);

        mind.SetAttackTarget(null);
        AssertSoon(() => !bot.WeaponsController.Shooting, seconds: 0.1f);
    }
}
