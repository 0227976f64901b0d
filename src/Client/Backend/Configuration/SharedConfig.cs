namespace MorvelLib.ClientConfig;

/// <summary>The versions of the rules and tables that this build carries.</summary>
public sealed record SharedConfig
{
    public int SaveVersion { get; set; } = 45;
    public uint SharedLogicCrc { get; set; }
    public uint SharedLogicVersion { get; set; }
    public uint DefinitionsVersion { get; set; }

    public int Version => unchecked((int)(SharedLogicCrc ^ DefinitionsVersion));
}
