/*
 * Mirrors one effect provider into a dial, an icon and a stack number. Setup swaps the provider
 * and its EffectUpdated subscription, then calls OnUpdated once to show the current state.
 * OnUpdated compares the provider's count with _LastCount to choose between appearing, sliding to
 * a new number and fading out. It only starts the two glides; OnUpdate steps them each frame and
 * ShowAnimations turns their values into alpha, scale and offsets.
 */
using Brakmoor.Client.Ui.Kit;
using Gameplay.AbilitiyEffects;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>One passive effect: its icon in a countdown ring, with its stack count. It takes up no space without stacks.</summary>
public sealed class PassiveEffectDisplay : Element
{
    public const string BigKey = "EffectWidget_Big", BigTemplate = "Prefabs/UI/Game/EffectDisplay/EffectWidget_big";
    public const string SmallKey = "EffectWidget_Small", SmallTemplate = "Prefabs/UI/Game/EffectDisplay/EffectWidget_small";

    private const float BigSize = 64, SmallSize = 40, AnimationSeconds = .25f;

    /// <summary>How far the numbers slide when the count changes, in reference units.</summary>
    private const float CountSlide = 14;

    private readonly CanvasGroup _fade = new() { BlocksPointer = false }, _altFade = new() { Alpha = 0 };
    private readonly CounterDialWidget _Progress, _AltProgress;
    private readonly Icon _IconImage;
    private readonly Callout _Counter, _AltCounter;
    private ISynchronizedEffectDataProvider? _CurrentProvider;
    /// <summary>
    /// The count at the last update, where 0 means the effect is not shown, and the sign of the
    /// last animated change.
    /// </summary>
    private int _LastCount, _countDirection;
    private Glide _appearance, _countChange;

    private PassiveEffectDisplay(float size)
    {
        Width = Height = size;
        IsActive = false;
        Components = [_fade];
        Children =
        [
            new Plate(Hue.OverBattle) { Inset = 0, Cut = 0, Round = size / 2, CatchesPointer = false },
            _Progress = new CounterDialWidget { Inset = 0 },
            _AltProgress = new CounterDialWidget { Inset = 0, Components = [_altFade] },
            _IconImage = new Icon(size: size * .56f),
            _AltCounter = new Callout { Right = -6, Bottom = -8 },
            _Counter = new Callout { Right = -6, Bottom = -8 },
        ];
    }

    public event Action? OnBeforeEffectAppear;

    /// <summary>Null arguments clear the widget.</summary>
    public void Setup(ISynchronizedEffectDataProvider? dataProvider, EffectTypeConfigData? config)
    {
        if (dataProvider == _CurrentProvider)
            return;

        _CurrentProvider?.EffectUpdated -= OnUpdated;
        _CurrentProvider = dataProvider;
        // Clears what the previous effect left, without a fade. A zero count also makes the
        // OnUpdated call below take the Appear branch.
        _LastCount = 0;
        _appearance.JumpTo(0);
        IsActive = false;
        if (dataProvider == null || config == null)
            return;

        _Progress.SetColorScheme(config.BackColor, config.FillColor);
        _IconImage.Image = config.Icon?.Name ?? "";
        _IconImage.Colour = config.FillColor;
        dataProvider.EffectUpdated += OnUpdated;
        OnUpdated();
    }

    protected override void OnUpdate()
    {
        // The single | is needed: || would skip the second glide's step whenever the first one
        // reports a change.
        if (_appearance.Step(Clock.Delta) | _countChange.Step(Clock.Delta))
            ShowAnimations();

        // Stays active after the stacks are gone until the fade-out has reached 0.
        IsActive = _LastCount > 0 || _appearance.Value > 0;
    }

    [Template(BigTemplate)]
    private static SceneObject Big() => new PassiveEffectDisplay(BigSize);

    [Template(SmallTemplate)]
    private static SceneObject Small() => new PassiveEffectDisplay(SmallSize);

    private void OnUpdated()
    {
        if (_CurrentProvider is not { Count: > 0 } effect)
        {
            // The return leaves the counter's old number in place while it fades, and the zero
            // lets later stacks appear afresh.
            _LastCount = 0;
            _appearance.To(0, AnimationSeconds);
            return;
        }

        // A change that comes during a running slide only replaces the number, without restarting
        // the slide.
        if (_LastCount == 0)
            Appear();
        else if (effect.Count != _LastCount && _countChange.Value == 0)
            StartCountChange(Math.Sign(effect.Count - _LastCount));

        // Must follow StartCountChange, which still needs the old count for the outgoing number.
        _LastCount = effect.Count;
        _Counter.Number = effect.Count;
        if (effect is { TimeTotal: { } total, TimeRemaning: { } remaining })
            _Progress.SetTimer((float)remaining.TotalSeconds, (float)total.TotalSeconds);
        else
            _Progress.SetTimer();

        ShowAnimations();
    }

    private void Appear()
    {
        // Setup can get here before it returns, so a handler must be attached before Setup to
        // catch this first appearance.
        OnBeforeEffectAppear?.Invoke();
        IsActive = true;
        _countChange.JumpTo(0);
        _appearance.To(1, AnimationSeconds);
    }

    /// <summary>A copy of the old dial and number fades out while the new number slides in.</summary>
    private void StartCountChange(int direction)
    {
        _countDirection = direction;
        // Copied before OnUpdated sets the new timer, so the fading dial keeps the old one.
        _AltProgress.CloneDial(_Progress);
        _AltCounter.Number = _LastCount;
        _countChange.JumpTo(1);
        _countChange.To(0, AnimationSeconds);
    }

    private void ShowAnimations()
    {
        _fade.Alpha = _appearance.Value;
        Box.LocalScale = new Vector3(new Vector2(MathX.Lerp(.6f, 1, _appearance.Value)), 1);

        // Runs from 1 to 0. Going from 2 to 3 stacks gives direction 1: at .25 the old 2 is at
        // +10.5 with alpha .25, and the new 3 is at -3.5 with alpha .75.
        float old = _countChange.Value;
        var slide = Vector3.UnitY * (CountSlide * _countDirection);
        _altFade.Alpha = old;
        _AltCounter.IsActive = old > 0;
        _AltCounter.Colour = Hue.Bone.Fade(old);
        _AltCounter.Box.LocalPosition = slide * (1 - old);
        _Counter.Colour = Hue.Bone.Fade(1 - old);
        _Counter.Box.LocalPosition = -slide * old;
    }
}
