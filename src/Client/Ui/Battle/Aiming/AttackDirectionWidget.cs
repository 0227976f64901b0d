/*
 * Turns hits on the local vehicle into fading arcs taken from a fixed set. The widget picks an arc
 * for the attacker and PointAt stores the position and restores full strength. From then on the
 * arc runs itself: OnLateUpdate fades and turns it, and Draw strokes it until its strength is 0.
 */
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Ui.Kit;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Red arcs around the crosshair. Each points to an enemy who has just hit the player, and turns with the view.</summary>
public sealed class AttackDirectionWidget : BattleWidget
{
    private const int MostAttackers = 4;

    [Dependency] private readonly HealthService _HealthService = null!;

    private readonly AttackArc[] _arcs = [.. Enumerable.Range(0, MostAttackers).Select(_ => new AttackArc())];

    public AttackDirectionWidget() => Children = [.. _arcs];

    public void ResetValues() => Array.ForEach(_arcs, arc => arc.Strength = 0);

    protected override void Connect() => this.Listen<HealthRawChangedSignal>(OnHealthRawChanged);

    private void OnHealthRawChanged(HealthRawChangedSignal hit)
    {
        if (hit.Target != VehicleController.LocalPlayerVehicle || _HealthService[hit.InstigatorVehicleId] is not { } attacker)
            return;

        // An attacker keeps its arc, even a faded one; otherwise the faintest is taken over. With
        // strengths 1, .4, 0 and .7, a new attacker gets the third.
        var arc = _arcs.FirstOrDefault(arc => arc.AttackerId == attacker.Id) ?? _arcs.MinBy(arc => arc.Strength)!;
        arc.PointAt(attacker);
    }
}

/// <summary>Points to where one attacker was at the last hit, and fades.</summary>
public sealed class AttackArc : Graphic
{
    private const float FadeSeconds = 1.6f;
    private const float Radius = 172, Thickness = 10, Rim = 3;

    /// <summary>Degrees to either side.</summary>
    private const float HalfLength = 16;

    /// <summary>
    /// Nine points, 4 degrees apart from -16 to 16, centred on straight up; turning the box aims
    /// them.
    /// </summary>
    private static readonly Vector2[] Shape =
        [.. Enumerable.Range(-4, 9).Select(step => Radius * Direction(step * HalfLength / 4))];

    private Vector3 _origin;

    public string? AttackerId { get; private set; }

    /// <summary>0 is invisible, 1 fully visible.</summary>
    public float Strength { get; set => Restyle(ref field, value); }

    public void PointAt(IDamageable attacker)
    {
        (AttackerId, _origin) = (attacker.Id, attacker.DamageablePosition);
        Strength = 1;
    }

    protected override void OnLateUpdate()
    {
        // Without a camera or vehicle the arc keeps its strength and angle, and resumes fading
        // later.
        if (Strength == 0 || World.Stage.MainCamera is not { } camera || VehicleController.LocalPlayerVehicle is not { } vehicle)
            return;

        Strength = MathX.Clamp01(Strength - Clock.Delta / FadeSeconds);
        // The attacker's position is frozen at the hit, but the player's is read each frame, so
        // driving also turns the arc. An attacker towards +X has heading 90, one towards +Z has 0.
        var away = _origin - vehicle.CenterPosition;
        float heading = float.RadiansToDegrees(MathF.Atan2(away.X, away.Z));
        Box.LocalEulerAngles = new Vector3(0, 0, MathX.DeltaAngle(heading, camera.Transform.EulerAngles.Y));
    }

    protected override void Draw(Pen pen)
    {
        if (Strength == 0)
            return;

        float shown = Ease.Out(Strength);
        Vector2[] points = [.. Shape.Select(point => pen.Area.Centre + point)];
        // The halo goes first, 16 wide, so that the 10 wide red stroke leaves a rim of 3 on each
        // side.
        pen.Stroke(points, Thickness + 2 * Rim, Hue.Halo.Fade(shown));
        pen.Stroke(points, Thickness, Hue.Enemy.Fade(shown));
    }

    /// <summary>
    /// Sine comes first, so 0 degrees is (0, 1) and 90 is (1, 0), matching the heading's Atan2(X,
    /// Z).
    /// </summary>
    private static Vector2 Direction(float degrees)
    {
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new Vector2(sine, cosine);
    }
}
