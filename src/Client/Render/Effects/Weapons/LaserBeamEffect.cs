namespace Brakmoor.Client.Render.Effects;

/// <summary>A beam that lasts until it is stopped. It trembles, and widens as it heats up.</summary>
public sealed class LaserBeamEffect : LineEffect
{
    private const float Tremble = 0.15f;

    /// <summary>Kept at the far end.</summary>
    public required Transform BeamEnd { get; init; }

    /// <summary>Metres, from cold to hot.</summary>
    public required Between Width { get; init; }

    /// <summary>0 to 1.</summary>
    public float Heat { get; set; }

    protected override void OnUpdate()
    {
        Line.Width = MathX.Lerp(Width.Min, Width.Max, Heat) * World.Stage.Random.Range(1 - Tremble, 1 + Tremble);
        base.OnUpdate();
    }

    protected override void UpdatePosition()
    {
        base.UpdatePosition();
        BeamEnd.Position = Target;
    }
}
