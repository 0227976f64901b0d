namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Makes the links of both tracks run, in materials that no other vehicle shares.</summary>
public sealed class TankSuspensionView : SuspensionView
{
    private Material[] _MaterialInstances = [];

    public required TankTrackView LeftTrack { get; init; }
    public required TankTrackView RightTrack { get; init; }
    public IReadOnlyList<Renderer> TrackRenderers { get; init; } = [];

    protected override void OnCreated() => _MaterialInstances = [.. TrackRenderers.Select(renderer => renderer.OwnMaterial)];

    // After the tracks have had their update.
    protected override void OnLateUpdate()
    {
        foreach (var material in _MaterialInstances)
        {
            material.Set(MaterialProperty.LeftTrackOffset, LeftTrack.TrackOffset);
            material.Set(MaterialProperty.RightTrackOffset, RightTrack.TrackOffset);
        }
    }
}
