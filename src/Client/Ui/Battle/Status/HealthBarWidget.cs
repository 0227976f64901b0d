/*
 * Shows the local vehicle's health on a bar and as a number. SetTarget resets the display for a
 * new vehicle; after that, raw changes move the bar's Value at once, while approved updates also
 * set Was and Reach. Both handlers ignore signals about other targets, and Share turns health into
 * a fraction of the current target's maximum.
 */
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The player's health: what is left, what was just lost and is not yet confirmed, and what can be healed back.</summary>
public sealed class HealthBarWidget : BattleWidget
{
    public const float Length = 480, BarHeight = 40;

    private readonly Count _amount = new() { Grow = 1, Halo = Hue.Halo };
    private readonly Label _most = new() { Halo = Hue.Halo };
    private IDamageable? _Target;

    public HealthBarWidget()
    {
        Width = Length;
        Height = BarHeight;
        Children =
        [
            Bar,
            new Row
            {
                Left = Space.Inner, Right = Space.Part, Gap = Space.Inner,
                Children = [new Icon("heart", 28) { Colour = Hue.Bone, Halo = Hue.Halo }, _amount, _most],
            },
        ];
    }

    public Bar Bar { get; } = new(Hue.Ally) { Left = 0, Right = 0, Height = BarHeight, Value = 1 };

    public void SetTarget(IDamageable target)
    {
        // Must come before the calls to Share, which divides by the maximum of _Target and not of
        // the parameter.
        _Target = target;
        _most.Number = Whole(target.MaxHealth);
        Bar.Parts = target.MaxHealth / NameMark.HealthInPart;
        Bar.Was = Share(target.HealthApproved);
        // No heal cap is read here; the first approved update brings one.
        Bar.Reach = 0;
        ShowRaw(target);
    }

    protected override void Connect()
    {
        FollowLocalVehicle(SetTarget);
        this.Listen<HealthRawChangedSignal>(OnHealthRawChanged);
        this.Listen<DamageableHealthUpdateSignal>(OnHealthApproved);
    }

    private static long Whole(float health) => (long)MathF.Round(Math.Max(0, health));

    /// <summary>
    /// 150 of 600 gives 0.25. Without a target, or with a maximum of 0, the result is 0 and no
    /// division takes place.
    /// </summary>
    private float Share(float health) => _Target is { MaxHealth: > 0 } ? MathX.Clamp01(health / _Target.MaxHealth) : 0;

    private void ShowRaw(IDamageable target)
    {
        Bar.Value = Share(target.HealthRaw);
        _amount.Number = Whole(target.HealthRaw);
    }

    private void OnHealthRawChanged(HealthRawChangedSignal hit)
    {
        if (hit.Target == _Target)
            ShowRaw(hit.Target);
    }

    private void OnHealthApproved(DamageableHealthUpdateSignal update)
    {
        // This signal names its target by id, whereas the raw one carries the object itself.
        if (update.Id != _Target?.Id)
            return;

        Bar.Value = Share(_Target.HealthRaw);
        Bar.Was = Share(update.HealthAmount);
        Bar.Reach = Share(update.HealCap);
        _amount.Number = Whole(update.HealthAmount);
    }
}
