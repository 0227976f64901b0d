namespace MorvelLib.SharedLogic.Modules;

/// <summary>The outcome of adding one item.</summary>
public sealed record ItemAddResult
{
    public required string Id { get; init; }

    /// <summary>How many the player held before.</summary>
    public long Count { get; init; }

    /// <summary>How many were to be added.</summary>
    public int Delta { get; init; }

    public bool Success { get; init; }

    /// <summary>Whether the player is to be shown the item as received.</summary>
    public bool Show { get; init; }

    public bool IsRefund { get; init; }
    public Source Source { get; init; }
}
