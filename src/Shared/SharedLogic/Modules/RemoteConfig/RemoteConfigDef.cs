namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row of "RemoteConfigs": the value of a key during a window of time. An empty bound is open.</summary>
public sealed record RemoteConfigDef
{
    public string Key { get; init; } = "";
    public ConfigValueType ValueType { get; init; }
    public string Value { get; init; } = "";
    public string UserGroupId { get; init; } = "";
    public bool CanStopDuringSession { get; init; }
    public string UTCTimeStart { get; init; } = "";
    public string UTCTimeStop { get; init; } = "";
}
