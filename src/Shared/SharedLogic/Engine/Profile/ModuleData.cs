namespace S;

/// <summary>The state of one module, by name.</summary>
[Record]
public sealed class ModuleData
{
    [Key(0)] public string? ModuleName { get; set; }
    [Key(1)] public byte[]? Data { get; set; }
}
