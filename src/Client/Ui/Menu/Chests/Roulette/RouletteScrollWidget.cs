using System.Collections;
using Brakmoor.Client.Content;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Kit;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The roulette's strip: a row of everything that a chest can hold, which stops with the won item under the marker.</summary>
public sealed class RouletteScrollWidget : FastScrollHorizontalLayout<InventoryItemWidgetData>
{
    public const float AnimationSkipSpeedMultiplier = 2;

    private const int OneItemRoulettePreferredCapacity = 30, LoopRouletteStartCapacity = 30, LoopRouletteItemCapacity = 10;

    /// <summary>Seconds: the slowing roll; the steady roll before the cards start, and between two cards; the last card's stay.</summary>
    private const float _AnimationTime = 10, _LoopAnimationStartTime = 4, _LoopAnimationItemTime = 1, _RewardDelay = 3;

    /// <summary>How far from a cell's centre the marker may stop, in cell widths.</summary>
    private const float MaxLandingOffset = .45f;

    private const float Margin = 24, FadeWidth = 280, MinTickSeconds = .06f, DimmedAlpha = .4f;

    /// <summary>Room after the last cell, so that on any screen the last cells can reach the marker.</summary>
    private const float Overrun = 4000;

    [Dependency] private readonly AudioService _AudioService = null!;
    [Dependency] private readonly ResourceCaches _ResourceCaches = null!;

    private readonly Element _markers;
    private int _target, _tickedIndex;
    private float _landingOffset, _progress;
    private double _tickedAt;

    public RouletteScrollWidget()
    {
        Height = RouletteItemWidget.CellHeight + 2 * Margin;
        Spacing = Space.Part;
        PaddingRight = Overrun;
        ScrollRect.IsLocked = true;
        ScrollRect.Inset = 0;
        Children =
        [
            new Plate(Hue.Ink) { Inset = 0, Cut = 0, Round = 0 },
            new Canvas { Inset = (0, Margin), Children = [ScrollRect] },
            new Canvas
            {
                Children =
                [
                    new Shade(Hue.Ink, Hue.Ink.Fade(0), isAcross: true) { Left = 0, Width = FadeWidth },
                    new Shade(Hue.Ink.Fade(0), Hue.Ink, isAcross: true) { Right = 0, Width = FadeWidth },
                    _markers = new Element
                    {
                        Children = [new Image(RouletteMarkers.Down) { Top = -32 }, new Image(RouletteMarkers.Up) { Bottom = -40 }],
                    },
                ],
            },
        ];
    }

    /// <summary>Doubles the speed until the end of this roll.</summary>
    public bool CurrentAnimationSkipped { get; set; }

    public float Speed => CurrentAnimationSkipped ? AnimationSkipSpeedMultiplier : 1;

    /// <summary>Returns the length of a strip in which every item occurs at least three times.</summary>
    public static int OneItemRouletteCapacity(int itemsCount) => itemsCount >= OneItemRoulettePreferredCapacity
        ? 3 * itemsCount
        : itemsCount * ((int)MathF.Round((float)OneItemRoulettePreferredCapacity / itemsCount) + 2);

    /// <summary>Returns the number of cells that pass during the steady roll.</summary>
    public static int LoopRouletteCapacity(int rewardsCount) => LoopRouletteStartCapacity + LoopRouletteItemCapacity * (rewardsCount - 1);

    /// <summary>Slows down onto the selected item, which must be an element of the list.</summary>
    public void Roll(List<InventoryItemDescriptor> items, InventoryItemDescriptor selectedReward, Action onReward, Action onComplete)
    {
        int target = BuildStrip(items, OneItemRouletteCapacity(items.Count), selectedReward);
        StartRoutine(FinalRoll(target, onReward, onComplete));
    }

    /// <summary>Rolls steadily while all rewards but the last are reported, then slows down onto the last.</summary>
    public void RollLoop(
        List<InventoryItemDescriptor> items, int rewardsCount, InventoryItemDescriptor lastReward, Action onReward, Action onComplete)
    {
        int loopCells = LoopRouletteCapacity(rewardsCount);
        int target = BuildStrip(items, OneItemRouletteCapacity(items.Count) + loopCells, lastReward);
        StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return LoopRoll(loopCells, rewardsCount - 1, onReward);
            yield return FinalRoll(target, onReward, onComplete);
        }
    }

    protected override void OnCreated()
    {
        this.Inject();
        Initialize(new RouletteItemPoolFast(_ResourceCaches.RouletteScrollWidget.Get(RouletteItemWidget.TemplateName), Content));
    }

    // The position is derived in every frame, so that the marker stays on its cell when the window is resized.
    protected override void OnLateUpdate()
    {
        ScrollRect.MoveTo(GetPosition(_target) * _progress);
        _markers.Box.LocalScale = new Vector3(1, 1 + .04f * MathX.Clamp01(1 - (float)(Clock.RealNow - _tickedAt) / Motion.Hover), 1);

        int index = (int)((ScrollRect.Offset + (ScrollRect.ViewLength + Spacing) / 2) / Stride);
        if (index == _tickedIndex || Clock.RealNow - _tickedAt < MinTickSeconds)
            return;

        _tickedIndex = index;
        _tickedAt = Clock.RealNow;
        _AudioService.PlaySound2D("ChestTick");
    }

    /// <summary>An exponential ease-out that is scaled to end exactly at 1.</summary>
    private static float EaseOutExpo(float value) => (1 - MathF.Pow(2, -10 * value)) / (1 - MathF.Pow(2, -10));

    private float GetPosition(int index) =>
        index * Stride + WidgetWidth * (.5f + _landingOffset * MaxLandingOffset) - ScrollRect.ViewLength / 2;

    /// <summary>Returns the index of the cell to stop on.</summary>
    private int BuildStrip(List<InventoryItemDescriptor> items, int capacity, InventoryItemDescriptor selected)
    {
        var cells = items.ConvertAll(item => new InventoryItemWidgetData(item, showInfo: false, fullRP: false));
        var strip = new List<InventoryItemWidgetData>().FillFromAnother(cells, capacity);
        _progress = 0;
        _landingOffset = World.Random.Range(-1f, 1f);
        Rebuild(strip);
        return strip.GetPreLastIndexOf(cell => cell.Descriptor == selected);
    }

    private IEnumerator LoopRoll(int target, int rewards, Action onReward)
    {
        int reported = 0;
        float length = _LoopAnimationStartTime + _LoopAnimationItemTime * rewards;
        return RollRoutine(target, length, time =>
        {
            for (; reported < rewards && time >= _LoopAnimationStartTime + _LoopAnimationItemTime * (reported + 1); reported++)
                onReward();
            return time / length;
        });
    }

    private IEnumerator FinalRoll(int target, Action onReward, Action onComplete)
    {
        yield return RollRoutine(target, _AnimationTime, time => EaseOutExpo(time / _AnimationTime));

        onReward();
        StartRoutine(DimOtherCells());
        yield return Wait.Seconds(_RewardDelay);
        onComplete();
    }

    /// <param name="progressAt">Maps the seconds passed to the part of the way. Its last call gets exactly the length.</param>
    private IEnumerator RollRoutine(int target, float length, Func<float, float> progressAt)
    {
        _target = target;
        _progress = 0;
        for (float time = 0; time < length;)
        {
            yield return null;
            time = Math.Min(length, time + Clock.Delta * Speed);
            _progress = progressAt(time);
        }
    }

    private IEnumerator DimOtherCells()
    {
        float markerX = Box.ScreenRect.Centre.X;
        var others = WidgetList.OfType<RouletteItemWidget>()
            .Where(cell => markerX < cell.Box.ScreenRect.Left || markerX > cell.Box.ScreenRect.Right).ToList();
        return this.Run(Motion.Reward, t => others.ForEach(cell => cell.Alpha = MathX.Lerp(1, DimmedAlpha, t)));
    }
}
