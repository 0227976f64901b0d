namespace GameServerProtocol.Sources.Data.Configs;

/// <summary>An object of the battle scene that can be shot to pieces.</summary>
[Record]
public sealed class DestructableObjectData
{
    [Key(0)] public string Id { get; set; } = "";
    [Key(1)] public float Health { get; set; }
}
