namespace Brakmoor.Client.Battle;

/// <summary>The control points of a map. A point's place in the list is its id.</summary>
public sealed class CheckpointsSettings : SelfRegistered<CheckpointsSettings>
{
    public float CheckpointRadius { get; init; } = 1;
    public IReadOnlyList<CheckpointSettingsData> Datas { get; init; } = [];
}

/// <summary>One control point: its label, and the place below which its view stands.</summary>
public sealed record CheckpointSettingsData(string Name, Transform Position);
