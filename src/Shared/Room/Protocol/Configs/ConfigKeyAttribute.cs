namespace GameServerProtocol.Sources.Data.Configs;

/// <summary>Names the room property under which a record travels from the match's creator to the room.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ConfigKeyAttribute(object key) : Attribute
{
    public object Key { get; } = key;
}
