using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>A damage number beside its target. Each new one pushes those before it up by a row, so that two never read as one.</summary>
public sealed class DamageCounterMarkerWidget : QVMarkerWidget<DamageCounterMarkerData>
{
    /// <summary>Reference units per second.</summary>
    private const float Rise = 64;

    /// <summary>Under rapid fire only the newest of each column are shown.</summary>
    private const int MaxRows = 3;

    private readonly DamageNumber _number = new();
    private readonly Columns _columns = ContainerHolder.StateOf<Columns>();
    private NumberColumn? _column;
    private int _turn;
    private float _risen;

    [Template($"{MarkerResourcesCache.MarkerWidgetPath}/DamageCounter")]
    public DamageCounterMarkerWidget()
    {
        (Width, Height) = (320, 84);
        Children = [_number];
    }

    protected override void OnEnabled()
    {
        _column = null;
        _risen = 0;
    }

    protected override void OnUpdate() => _risen += Rise * Clock.Delta;

    protected override void HandleData(DamageCounterMarkerData data)
    {
        var damage = data.DamageDealt;
        _column ??= Join(damage.IsCritical);

        int row = _column.Count - _turn;
        _number.IsActive = row < MaxRows && Camera?.WorldToViewport(data.WorldPosition).Z > 0;
        _number.Show((int)damage.Amount, damage.IsCritical, data.NormalizedLifetime);
        _number.Box.LocalPosition = new Vector3(_column.Foot + Vector2.UnitY * (row * _column.RowHeight + _risen), 0);
    }

    private NumberColumn Join(bool isCritical)
    {
        if (isCritical)
            SceneObject.Index = int.MaxValue;

        var column = isCritical ? _columns.Critical : _columns.Plain;
        _turn = ++column.Count;
        return column;
    }

    /// <summary>To the right of the crosshair and the target's bar.</summary>
    private sealed class Columns
    {
        public NumberColumn Plain { get; } = new(Foot: new Vector2(168, -80), RowHeight: 44);
        public NumberColumn Critical { get; } = new(Foot: new Vector2(288, -48), RowHeight: 64);
    }

    private sealed record NumberColumn(Vector2 Foot, float RowHeight)
    {
        /// <summary>The numbers that have joined it so far.</summary>
        public int Count { get; set; }
    }
}
