using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Scrolls both tracks, using per-vehicle material instances.</summary>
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
