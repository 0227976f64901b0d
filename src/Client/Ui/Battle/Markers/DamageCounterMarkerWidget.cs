using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>A damage number. It rises beside its target, each in the next of a few lanes, so that a burst stays readable.</summary>
public sealed class DamageCounterMarkerWidget : QVMarkerWidget<DamageCounterMarkerData>
{
    /// <summary>Reference units in a second.</summary>
    private const float Rise = 220;

    /// <summary>Seconds after which the first lane has room again.</summary>
    private const float LaneClearsAfter = .2f;

    /// <summary>Where the lanes begin: to the right of the name and the bar.</summary>
    private static readonly Vector2[] Lanes = [new(176, -24), new(248, -64), new(320, -104)];

    private readonly DamageNumber _number = new();
    private readonly Turns _turns = ContainerHolder.StateOf<Turns>();
    private Vector2 _place;
    private int _turn;

    [Template($"{MarkerResourcesCache.MarkerWidgetPath}/DamageCounter")]
    public DamageCounterMarkerWidget()
    {
        (Width, Height) = (320, 84);
        Children = [_number];
    }

    protected override void OnEnabled()
    {
        _turns.Lane = Clock.Now - _turns.LastTime > LaneClearsAfter ? 0 : (_turns.Lane + 1) % Lanes.Length;
        (_turns.LastTime, _place, _turn) = (Clock.Now, Lanes[_turns.Lane], ++_turns.Count);
    }

    protected override void OnUpdate() => _place.Y += Rise * Clock.Delta;

    protected override void HandleData(DamageCounterMarkerData data)
    {
        // Under rapid fire a plain number gives way to the next one in its lane.
        bool isInFront = Camera?.WorldToViewport(data.WorldPosition).Z > 0;
        _number.IsActive = isInFront && (data.DamageDealt.IsCritical || _turns.Count - _turn < Lanes.Length);
        _number.Show((int)data.DamageDealt.Amount, data.DamageDealt.IsCritical, data.NormalizedLifetime);
        _number.Box.LocalPosition = new Vector3(_place, 0);
        if (data.DamageDealt.IsCritical && data.NormalizedLifetime == 0)
            SceneObject.Index = int.MaxValue;
    }

    private sealed class Turns
    {
        public int Count { get; set; }
        public int Lane { get; set; }
        public double LastTime { get; set; }
    }
}
