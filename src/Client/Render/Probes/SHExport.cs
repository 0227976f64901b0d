namespace Brakmoor.Client.Render;

/// <summary>Samples the ambient light and the lamps of its hierarchy, which need not be in a world.</summary>
public sealed class SHExport : Component
{
    public required IReadOnlyList<Vector3> ProbePositions { get; init; }

    public IReadOnlyList<SHSerialized> Output { get; private set; } = [];

    public void OnExport()
    {
        var root = SceneObject.Root;
        var look = root.AllBelow<SceneSettings>(includeInactive: true).Aggregate(Look.Daylight, (sum, part) => part.WriteTo(sum));
        var lamps = root.AllBelow<Lamp>(includeInactive: true);
        Output = [.. ProbePositions.Select(position => new SHSerialized(LightProbes.Sample(look, lamps, position)))];
    }
}
