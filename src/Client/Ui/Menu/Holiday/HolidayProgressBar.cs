/*
 * Draws a rope of lights with a reward card at each step, lit from the left up to the current
 * progress. The first Setup builds the parts; each call turns points into a position counted in
 * steps, shows it at once or by animation, and then runs the callback. Show alone changes the
 * position, the lit rope and the lights, so they stay in agreement. XOf and RopeAt place the cards
 * and lights along the same curve as the rope.
 */
using System.Collections;
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The string of lights from which the steps hang. It lights up from the left as the progress grows.</summary>
public sealed class HolidayProgressBar : Element
{
    private const int StepCount = 8, BulbsPerStep = 4;
    private const float StageWidth = 1920, FirstStepX = 155, StepPitch = 230, RopeStep = 20, RopeThickness = 10;
    private const float PostWidth = 20, PostHeight = 740;
    private const float SecondsPerStep = .35f, MinSeconds = .5f;

    private static readonly Colour[] BulbColours = [Hue.Lichen, Hue.Mere, Hue.Rust];

    private readonly List<(float Position, Image Image, Sprite Lit, Sprite Unlit)> _lights = [];
    private readonly List<HolidayRewardWidget> _steps = [];
    /// <summary>
    /// Null until Build has run, so Show must not be called before the first Setup.
    /// </summary>
    private Polyline _litRope = null!;
    private Routine? _animation;

    /// <summary>In steps: 0 is the first step's lantern, -1 is no progress.</summary>
    private float _position = -1;

    public HolidayProgressBar()
    {
        Top = 0;
        Width = StageWidth;
        Height = Posters.Height;
    }

    public IReadOnlyList<HolidayRewardWidget> Steps => _steps;

    /// <param name="costs">The total cost of each step, rising.</param>
    /// <param name="force">Skips the animation.</param>
    public void Setup(int currentProgress, List<int> costs, bool force, Action onAnimationComplete)
    {
        if (_steps.Count == 0)
            Build();

        // As the costs rise, the number of costs reached is also the index of the next one.
        int reached = costs.Count(cost => cost <= currentProgress);
        // Once all steps are reached there is no next cost to index, so the part is 0. Before the
        // first step the lower cost defaults to 0. With costs of 100 and 250, 175 points give 1
        // reached, a part of .5 and a target of .5; 50 points give a target of -.5.
        float part = reached == costs.Count ? 0 : MathX.InverseLerp(costs.ElementAtOrDefault(reached - 1), costs[reached], currentProgress);
        float target = reached - 1 + part;
        // An animation stopped here does not run its callback; this call's callback takes over.
        // _position keeps the last value shown, so a new animation starts from there.
        this.StopRoutineSafe(ref _animation);
        if (!force && IsRunning && target != _position)
        {
            _animation = StartRoutine(Animate(target, onAnimationComplete));
            return;
        }

        Show(target);
        onAnimationComplete();
    }

    /// <summary>
    /// Step 0 hangs at 155 and step 7 at 1765, both within the stage's width of 1920.
    /// </summary>
    private static float XOf(float position) => FirstStepX + position * StepPitch;

    /// <summary>The rope's distance from the top; it sags in the middle, and again beside the stage on a wide screen.</summary>
    private static float RopeAt(float x) => 236 - 104 * MathF.Pow(Math.Abs(x) % StageWidth / (StageWidth / 2) - 1, 2);

    private void Build()
    {
        // Only a wide screen shows the ends of the stage, where the rope bends.
        AddPost(-PostWidth);
        AddPost(StageWidth);

        var xs = Enumerable.Range(0, (int)(Posters.Width / RopeStep) + 1).Select(index => Posters.Left + index * RopeStep);
        // RopeAt measures down from the top, while the line's points are measured up from the
        // bottom, hence the subtraction.
        Vector2[] rope = [.. xs.Select(x => new Vector2(x, Posters.Height - RopeAt(x)))];
        SceneObject.AddChild(new Polyline { Inset = 0, Points = rope, Thickness = RopeThickness, Colour = Hue.Steel.Lighter(.1f) });
        // It has the same points as the grey rope, and Show sets how much of it is filled.
        _litRope = SceneObject.AddChild(new Polyline { Inset = 0, Points = rope, Thickness = RopeThickness, Colour = Hue.Gorse });

        // The index counts lights, four to a step, from -8 to 35, which are positions -2 to 8.75.
        // Indices 0, 4 and so on up to 28 become steps; whole positions outside that range get
        // plain bulbs, so the string runs on past both ends.
        for (int index = -2 * BulbsPerStep; index < (StepCount + 1) * BulbsPerStep; index++)
        {
            float position = (float)index / BulbsPerStep;
            int inStep = index.RepeatIndex(BulbsPerStep);
            if (inStep == 0 && position is >= 0 and < StepCount)
                AddStep(position);
            else
                AddLight(position, HolidayEmblems.Bulb(BulbColours[inStep % BulbColours.Length]), HolidayEmblems.UnlitBulb, size: 64);
        }
    }

    private void AddPost(float x) => SceneObject.AddChild(
        new Plate(Hue.Ink) { Left = x, Top = RopeAt(0) - RopeThickness, Width = PostWidth, Height = PostHeight, Cut = 0, CatchesPointer = false });

    private void AddStep(float position)
    {
        float x = XOf(position);
        _steps.Add(SceneObject.AddChild(new HolidayRewardWidget { Left = x - HolidayRewardWidget.CardWidth / 2, Top = RopeAt(x) }));
        AddLight(position, HolidayEmblems.Lantern, HolidayEmblems.UnlitLantern, size: 104);
    }

    private void AddLight(float position, Sprite lit, Sprite unlit, float size)
    {
        float x = XOf(position);
        var image = new Image { Left = x - size / 2, Top = RopeAt(x) - 10, Width = size, Height = size };
        _lights.Add((position, SceneObject.AddChild(image), lit, unlit));
    }

    private IEnumerator Animate(float target, Action onComplete)
    {
        float start = _position;
        // Four steps take 1.4 seconds; a move of less than about one and a half steps takes the
        // minimum of half a second.
        float seconds = Math.Max(MinSeconds, Math.Abs(target - start) * SecondsPerStep);
        yield return this.Run(seconds, t => Show(MathX.Lerp(start, target, Ease.Out(t))));
        // Ends on the exact target, because Setup compares it with _position to tell whether
        // anything has to move.
        Show(target);
        onComplete();
    }

    private void Show(float position)
    {
        _position = position;
        // The fill is a share of the whole poster width, not of the stage, because the rope starts
        // at Posters.Left. Position -1 lies at x = -75, so on a wide screen some rope can be lit
        // before any progress.
        _litRope.FillAmount = (XOf(position) - Posters.Left) / Posters.Width;
        foreach (var light in _lights)
            light.Image.Sprite = light.Position <= position ? light.Lit : light.Unlit;
    }
}
