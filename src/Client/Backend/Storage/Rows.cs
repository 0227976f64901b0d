using SQLite;

namespace MorvelLib.SaveSystem.SQLiteStorage;

/// <summary>The table of the saved state, which has one row.</summary>
internal sealed class UserProfile
{
    public const int OnlyId = 1;

    [PrimaryKey] public int Id { get; set; } = OnlyId;
    public byte[]? Data { get; set; }
}

/// <summary>The table of key-value strings.</summary>
internal sealed class StringPair
{
    [PrimaryKey, Unique] public string Key { get; set; } = "";
    public string? Value { get; set; }
}
