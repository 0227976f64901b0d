/*
 * Tests two battle widgets on a bare canvas, with no battle running: the stick through the finger
 * positions fed to it, and the cutscene bars through the values that they report.
 */
using Brakmoor.Client.Ui.Battle;

namespace Brakmoor.Client.Tests.Ui.Battle;

public sealed class BattlePartsTests : GameTest
{
    [Fact]
    public void The_stick_follows_its_first_finger_to_the_rim_and_lets_go_when_it_is_switched_off()
    {
        var stick = new MovementJoystick3Widget();
        World.Add(new Canvas { Children = [stick] });
        Step();
        var (hands, centre) = (World.Input.Feed, stick.JoystickWorldCenter);

        hands.PutFinger(1, centre);
        hands.MoveFinger(1, centre + new Vector2(300, 400));
        hands.PutFinger(2, centre - Vector2.UnitX * 10);
        hands.LiftFinger(2);
        World.Run(.2f);
        // The pull of (300, 400) is 500 long and is cut to length 1, which gives 300 / 500 = .6
        // and 400 / 500 = .8. The second finger must leave no trace.
        Assert.True(Vector2.Distance(new Vector2(.6f, .8f), stick.Value) < .001f);

        stick.SetActive(false);
        Assert.Equal((Vector2.Zero, false), (stick.Value, stick.HasTouch));
    }

    [Fact]
    public void The_bars_of_a_cutscene_report_each_finished_animation_once_but_no_immediate_change()
    {
        var panel = new CutscenePanel();
        World.Add(new Canvas { Children = [panel] });
        List<float> arrivals = [];
        panel.OnAnimationFinished += arrivals.Add;

        panel.SetForceFraction(1);
        // The bars already stand at 1, so expanding reports nothing, and only the collapse
        // arrives, at 0.
        panel.PlayExpandAnimation();
        World.Run(1);
        panel.PlayCollapseAnimation();
        World.Run(1);

        Assert.Equal([0], arrivals);
    }
}
