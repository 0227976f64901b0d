namespace GameServerProtocol.Sources.Data.Configs.Scene;

/// <summary>What only the battle scene knows; the master client tells the room once it has loaded.</summary>
[Record]
public sealed class CheckpointsModeSceneConfig
{
    [Key(0)] public CheckpointsSceneConfig? CheckpointsSceneConfig { get; set; }
    [Key(1)] public SpawnpointsSceneConfig? SpawnpointsSceneConfig { get; set; }
    [Key(2)] public DestructableObjectsConfig? DestructableObjectsConfig { get; set; }
}

/// <summary>The ids of the scene's checkpoints.</summary>
[Record]
public sealed class CheckpointsSceneConfig
{
    [Key(0)] public List<byte>? Checkpoints { get; set; }
}

/// <summary>The scene's spawn groups.</summary>
[Record]
public sealed class SpawnpointsSceneConfig
{
    [Key(0)] public List<SpawnGroupData>? Groups { get; set; }
}

/// <summary>The scene's destructable objects, in the order in which they are numbered.</summary>
[Record]
public sealed class DestructableObjectsConfig
{
    [Key(0)] public List<DestructableObjectData>? DestructableObjects { get; set; }
}
