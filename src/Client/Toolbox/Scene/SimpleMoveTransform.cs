namespace Brakmoor.Client.Ui.Framework;

/// <summary>Moves its object by an offset at constant speed, once.</summary>
public sealed class SimpleMoveTransform : Component
{
    private Vector3? _OriginalPosition;
    private float _Time;

    public Vector3 Offset { get; init; }

    /// <summary>Seconds of game time.</summary>
    public float MoveTime { get; init; } = 1;

    /// <summary>Restarts from the original position.</summary>
    public void Reset()
    {
        Transform.LocalPosition = _OriginalPosition ??= Transform.LocalPosition;
        _Time = 0;
    }

    protected override void OnStart() => Reset();

    protected override void OnUpdate()
    {
        if (_Time > MoveTime || _OriginalPosition is not { } start)
            return;

        _Time += Clock.Delta;
        Transform.LocalPosition = start + Offset * MathX.Clamp01(_Time / MoveTime);
    }
}
