namespace GameServerProtocol.Sources.Snapshots;

/// <summary>Marks a record that a difference goes into member by member; any other value is compared whole.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Property)]
public sealed class DiffDataAttribute : Attribute;
