namespace S;

[Record]
public sealed class CounterModule_Add
{
    [Key(1)] public int amount { get; set; }
    [Key(2)] public int factor { get; set; } = 1;
}

[Record]
public sealed class CounterModule_Fail
{
    [Key(1)] public bool withCode { get; set; }
}

/// <summary>A command that no method executes any more.</summary>
[Record]
public sealed class CounterModule_Retired;
