/*
 * Tests the drivers that move a fraction over time and the interpolators that turn this fraction
 * into alpha, height or position. Most tests attach a driver through Fading and read its progress
 * from the alpha of the shared canvas group. The class is itself the IRushable handed to
 * sequences, so a test hurries them by setting isRushed. The later tests set a fraction directly
 * and check only the resulting place and alpha.
 */
using Brakmoor.Client.Toolbox;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;

namespace Brakmoor.Client.Tests.Ui;

public sealed class InterpolatorTests : GameTest, IRushable
{
    private readonly CanvasGroup _group = new();

    public bool isRushed { get; private set; }

    void IRushable.Rush() => isRushed = true;

    [Fact]
    public void After_SnapToTarget_a_driver_moves_at_its_normal_speed()
    {
        var driver = Fading(new UIDampingInterpolatorDriver());

        driver.SetTargetFraction(0);
        driver.SnapToTarget();
        driver.SetTargetFraction(1);
        Step(3);

        // Each step closes 7 * Clock.Step of the gap that is left. With a step of 0.02 seconds,
        // 0.86 of the gap remains each time, so three steps give 1 - 0.86^3, about 0.364.
        Assert.Equal(1 - MathF.Pow(1 - 7 * Clock.Step, 3), _group.Alpha, 0.001f);
    }

    [Fact]
    public void A_new_target_drops_the_old_callback_and_a_callback_may_set_the_next_target()
    {
        List<string> told = [];
        var driver = Fading(new UIExpeditedInterpolatorDriver { TargetFraction = 1 });
        driver.SetTargetFraction(0.5f, () => told.Add("dropped"));

        // Blink sets its own target at once, which drops the callback above. It goes down to 0,
        // calls the first action, then rises to 1 and calls the second.
        new InterpolatorBlinkManager(driver).Blink(() => told.Add($"hidden {_group.Alpha}"), () => told.Add($"shown {_group.Alpha}"));
        World.Run(3);

        Assert.Equal(["hidden 0", "shown 1"], told);
    }

    [Fact]
    public void A_driver_that_was_switched_off_moves_again_with_its_next_target()
    {
        var driver = Fading(new UICurveInterpolationDriver());
        driver.SetTargetFraction(1);
        driver.SceneObject.IsActive = false;
        driver.SceneObject.IsActive = true;

        // The same target as before the switch, so the driver must start again even though the
        // value has not changed.
        driver.SetTargetFraction(1);
        World.Frame(0.1f);

        Assert.Equal(2f / 30, _group.Alpha, 0.001f);   // a long frame counts as a thirtieth of a second
    }

    [Fact]
    public void A_rushed_sequence_goes_on_while_its_driver_hurries()
    {
        var driver = Fading(new UICurveInterpolationDriver { TransitionTime = 7 });
        var sequence = driver.StartRoutine(this.LaunchDriver0to1(driver));
        Step(5);
        Assert.False(sequence?.IsOver);

        // Within two steps the sequence is over though the alpha has hardly risen. The driver then
        // finishes by itself in about a second instead of its seven.
        isRushed = true;
        Step(2);
        Assert.True(sequence?.IsOver);
        Assert.InRange(_group.Alpha, 0.01f, 0.1f);
        World.Run(1.1f);
        Assert.Equal(1, _group.Alpha);
    }

    /// <summary>
    /// Of the two seconds, 25 steps of 0.02 make half a second, a quarter of the way; rushed, the
    /// same steps go three times as far.
    /// </summary>
    [Theory, InlineData(false, 0.25f), InlineData(true, 0.75f)]
    public void Synchronized_animations_progress_equally(bool isHurried, float part)
    {
        isRushed = isHurried;
        var box = World.Add(new Element());
        var growing = new UILayoutElementInterpolator { TargetOverride = box, FinishState = new(PreferredHeight: 100) };
        var fading = new UICanvasGroupInterpolator { TargetOverride = _group, Inverted = true };

        box.StartRoutine(new[] { growing.DriveInterpolator(), fading.DriveInterpolator() }.SyncUp(2, this));
        Step(25);

        Assert.Equal(100 * part, box.Height, 0.1f);
        // The fade is inverted, so it falls from 1 while the height grows from 0.
        Assert.Equal(1 - part, _group.Alpha, 0.001f);
    }

    [Fact]
    public void A_transform_interpolator_brings_its_element_to_the_place_of_another()
    {
        Element start = new() { Left = 0, Width = 100 }, finish = new() { Right = 0, Width = 100 }, moved = new() { Width = 10 };
        World.Add(new Canvas { Children = [start, finish, moved] });
        var interpolator = new UITransformInterpolator
        {
            Settings = UITransformInterpolator.Parts.InterpolatePosition, StartState = start, FinishState = finish,
        };

        // A fraction above 1 must stop at the finish and not overshoot it.
        moved.SceneObject.AddComponent(interpolator).SetFraction(2);

        Assert.Equal(finish.Box.Position, moved.Box.Position);
    }

    /// <summary>
    /// The way is 200 long. Halfway, x is 100, the offset curve peaks at 1 and is multiplied by 40,
    /// and the alpha is one minus the eased half.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 1)]
    [InlineData(0.5f, 100, 40, 0.5f)]
    [InlineData(1, 200, 0, 0)]
    public void A_thrown_element_flies_in_an_arc_to_its_goal_and_fades_on_the_way(float fraction, float x, float y, float alpha)
    {
        Element goal = new(), thrown = new() { Components = [_group] };
        World.Add(new Canvas { Children = [goal, thrown] });
        var rising = Curve.EaseInOut((0, 0), (1, 1));
        var interpolator = thrown.SceneObject.AddComponent(new ChallengeWidgetInterpolator
        {
            FinishState = goal, CanvasGroup = _group, TimeCurve = rising, AlphaCurve = rising,
            YOffsetCurve = Curve.EaseInOut((0, 0), (0.5f, 1), (1, 0)), CurveCoficient = 40,
        });
        var start = goal.Box.Position - new Vector3(200, 0, 0);
        interpolator.SetStartPosition(start);

        interpolator.SetFraction(fraction);

        Assert.Near(start + new Vector3(x, y, 0), thrown.Box.Position);
        Assert.Equal(alpha, _group.Alpha, 0.001f);
    }

    private T Fading<T>(T driver) where T : UIInterpolatorDriver
    {
        // DisableOnZero is off because the faded element also carries the driver, which has to go
        // on from 0.
        var fade = new UICanvasGroupInterpolator { TargetOverride = _group, DisableOnZero = false };
        World.Add(new Element { Components = [_group, new UIInterpolatorGroup(fade), driver] });
        return driver;
    }
}
