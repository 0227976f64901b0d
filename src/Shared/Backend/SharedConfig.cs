namespace MorvelLib.ClientConfig;

/// <summary>What the game and the backend must agree on: the versions of the rules and tables, and how requests are signed.</summary>
public sealed record SharedConfig
{
    public int SaveVersion { get; set; } = 45;

    /// <summary>A checksum of the rules' sources. Games with another one cannot log in.</summary>
    public uint SharedLogicCrc { get; set; }

    public uint SharedLogicVersion { get; set; }

    /// <summary>The <see cref="SharedLogic.Definitions.Version"/> of the tables in use. It is not in the file.</summary>
    public uint DefinitionsVersion { get; set; }

    /// <summary>32 hexadecimal digits. Every copy of the game has it, so it detects damage but proves no identity.</summary>
    public string SigningKey { get; set; } = "";

    public int Version => unchecked((int)(SharedLogicCrc ^ DefinitionsVersion));

    /// <summary>Leaves out the signing key, so that the text can be logged.</summary>
    public override string ToString() =>
        $"save version {SaveVersion}, rules {SharedLogicVersion} (checksum {SharedLogicCrc})";
}
