namespace Brakmoor.Client.Battle;

/// <summary>The control points of a map. A point's index in the list is its id.</summary>
public sealed class CheckpointsSettings : SelfRegistered<CheckpointsSettings>
{
    public float CheckpointRadius { get; init; } = 1;
    public IReadOnlyList<CheckpointSettingsData> Datas { get; init; } = [];
}

/// <summary>One control point: its label and the parent transform of its view.</summary>
public sealed record CheckpointSettingsData(string Name, Transform Position);
