namespace GameServerProtocol.Sources.Snapshots;

/// <summary>Marks a record that is diffed member by member; any other value is compared as a whole.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Property)]
public sealed class DiffDataAttribute : Attribute;
