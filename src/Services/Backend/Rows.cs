using SQLite;

namespace Brakmoor.Services.Backend;

/// <summary>A player's profile and latest session.</summary>
[Table("Players")]
internal sealed class PlayerRow
{
    [PrimaryKey] public Guid Id { get; set; }

    public byte[] Profile { get; set; } = [];

    /// <summary>Null if the row comes from a version without checksums. SQLite notices damage to its own structure only.</summary>
    public int? Checksum { get; set; }

    /// <summary>0 before the first login.</summary>
    public long Session { get; set; }

    /// <summary>In ticks.</summary>
    public long SessionStart { get; set; }
}

/// <summary>An account key, by its hash, and a profile that it opens.</summary>
[Table("Keys")]
internal sealed class KeyRow
{
    [Unique(Name = "KeyAndPlayer", Order = 1)] public string KeyHash { get; set; } = "";

    [Unique(Name = "KeyAndPlayer", Order = 2)] public Guid PlayerId { get; set; }

    /// <summary>This is the profile of the key's latest login.</summary>
    public bool IsLast { get; set; }
}

/// <summary>A sign-in code, by its hash, and the profile that it is linked to.</summary>
[Table("SocialLinks")]
internal sealed class SocialLinkRow
{
    [PrimaryKey] public string CodeHash { get; set; } = "";

    public Guid PlayerId { get; set; }
}

/// <summary>A promo code that is reserved for a player, with what it granted at that time.</summary>
[Table("PromoUses")]
internal sealed class PromoUseRow
{
    [Unique(Name = "CodeAndPlayer", Order = 1), Collation("nocase")] public string Code { get; set; } = "";

    [Unique(Name = "CodeAndPlayer", Order = 2)] public Guid PlayerId { get; set; }

    public string Function { get; set; } = "";

    public string Parameter { get; set; } = "";

    /// <summary>The code's command has been accepted.</summary>
    public bool IsRedeemed { get; set; }
}
