namespace Brakmoor.Client.Toolbox;

/// <summary>An object for pools that have no host of their own.</summary>
public sealed class PoolHost : InstancedBehaviour<PoolHost>;
