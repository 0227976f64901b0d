namespace MorvelLib.SharedLogic.Modules;

/// <summary>A bundle that the store shows for a limited time.</summary>
public sealed record OfferDef
{
    public string Id { get; init; } = "";
    public string LocalizationKey { get; init; } = "";
    public string ProductId { get; init; } = "";

    /// <summary>The store's product whose price is shown.</summary>
    public string PurchaseId { get; init; } = "";

    public string? GroupId { get; init; }

    /// <summary>Higher is placed first.</summary>
    public int Priority { get; init; }

    public string? ConditionId { get; init; }

    /// <summary>Seconds for which the offer can be bought.</summary>
    public int Lifetime { get; init; }

    public PopupBehaviour PopupBehaviour { get; init; }

    /// <summary>Seconds for which it then keeps its slot.</summary>
    public int Cooldown { get; init; }

    public string Theme { get; init; } = "";

    /// <summary>The discount that is shown, as a fraction.</summary>
    public float Benefit { get; init; }

    public bool Featured { get; init; }
    public bool Triggered { get; init; }
    public string AnalyticsId { get; init; } = "";

    public TimeSpan LifetimeParsed => TimeSpan.FromSeconds(Lifetime);
    public TimeSpan CooldownParsed => TimeSpan.FromSeconds(Cooldown);
}

/// <summary>When an offer may open by itself.</summary>
public enum PopupBehaviour
{
    Always = 0,
    OneTime = 1,
    Never = 2,
}

/// <summary>A group of offers that share a cooldown after any of them is bought.</summary>
public sealed record OfferGroupDef
{
    public string Id { get; init; } = "";
    public int Cooldown { get; init; }

    public TimeSpan CooldownParsed => TimeSpan.FromSeconds(Cooldown);
}

/// <summary>A place in the store for one offer at a time.</summary>
public sealed record OfferSlotDef
{
    public string Id { get; init; } = "";
    public int MinPriority { get; init; }
    public int MaxPriority { get; init; }
    public bool Featured { get; init; }
    public bool Triggered { get; init; }

    /// <summary>The heading under which the slot is shown.</summary>
    public string Group { get; init; } = "";

    public bool Accepts(OfferDef offer) =>
        offer.Featured == Featured && offer.Triggered == Triggered && offer.Priority >= MinPriority && offer.Priority <= MaxPriority;
}

/// <summary>One link of a chain of conditions.</summary>
public sealed record OfferConditionDef
{
    public string ConditionId { get; init; } = "";

    /// <summary>Joins this link to the next one.</summary>
    public string? Operator { get; init; }

    public string Condition { get; init; } = "";
    public string Argument { get; init; } = "";
}
