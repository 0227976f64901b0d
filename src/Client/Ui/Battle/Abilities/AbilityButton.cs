/*
 * Turns a press into a UseAbilitySignal and leaves the slot's display to the duration and cooldown
 * signals that come back. Each button hears the updates of all abilities and keeps those that
 * match its own id. Init must bind an ability first; until then presses and updates have no
 * effect.
 */
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Stats;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Requests one ability, and shows its remaining time and then its cooldown. The service decides whether it starts.</summary>
public sealed class AbilityButton : BattleWidget
{
    private readonly ButtonWithState _Button;
    private string? _AbilityId;
    private IReadonlyReactiveProperty<float>? _Cooldown, _Duration;

    public AbilityButton(Key key)
    {
        Width = Height = Slot.AbilitySize;
        IsActive = false;
        Components = [_Button = new ButtonWithState(key)];
        Children = [Slot = new Slot("", key)];
        _Button.OnPressedStateChanged += OnPressed;
    }

    public Slot Slot { get; }

    public void Init(string abilityId, StatsController abilityStats, Sprite? icon)
    {
        _AbilityId = abilityId;
        // The reactive values are kept, not their numbers, so each update divides by the current
        // total.
        _Cooldown = abilityStats.GetStatReactiveValue<float>(StatId.AbilityCooldown);
        _Duration = abilityStats.GetStatReactiveValue<float>(StatId.AbilityDuration);
        Slot.Icon = icon?.Name ?? "";
        // Clears what the previous ability left on the slot, since Init can run again for another
        // vehicle.
        Show(isInUse: false, lit: 1, seconds: 0);
    }

    protected override void Connect()
    {
        this.Listen<AbilityDurationUpdatedSignal>(OnDurationUpdated);
        this.Listen<AbilityCooldownUpdatedSignal>(OnCooldownUpdated);
    }

    protected override void OnUpdate() => Slot.IsHeld = _Button.IsPressed;

    /// <summary>
    /// A null total fails the comparison as zero does, so both give 0 and nothing is divided by
    /// zero.
    /// </summary>
    private static float FractionOf(float seconds, float? total) => total > 0 ? seconds / total.Value : 0;

    private void OnPressed(bool isPressed, Pointer? pointer)
    {
        if (isPressed && _AbilityId != null)
            _SignalBus.FireSignal(new UseAbilitySignal(_AbilityId));
    }

    private void OnDurationUpdated(AbilityDurationUpdatedSignal update)
    {
        if (update.AbilityId == _AbilityId)
            Show(isInUse: true, FractionOf(update.DurationValue, _Duration?.Value), update.DurationValue);
    }

    private void OnCooldownUpdated(AbilityCooldownUpdatedSignal update)
    {
        // Inverted, so the slot fills as the wait shrinks: 3 of 12 seconds left gives 0.75.
        if (update.AbilityId == _AbilityId)
            Show(isInUse: false, 1 - FractionOf(update.CooldownValue, _Cooldown?.Value), update.CooldownValue);
    }

    private void Show(bool isInUse, float lit, float seconds)
    {
        Slot.IsInUse = isInUse;
        Slot.Ready = lit;
        Slot.Seconds = Math.Max(0, seconds);
    }
}
