using Brakmoor.Client.Features;

namespace Common.Core.Features.Inapps;

/// <summary>What a started store purchase is for. The offer's fields are null for a plain product.</summary>
/// <param name="SerializedTransactionData">The purchase's transaction data in MessagePack.</param>
public sealed record InappPurchaseIntent(
    string ProductId, string? OfferId, string? OfferProductId, string? AnalyticsId, CartType CartType,
    byte[] SerializedTransactionData, long CreatedUtcTicks = 0);

/// <summary>How far a paid order has got.</summary>
/// <param name="IapCountAfterGrant">A player state with at least this many purchases contains the grant.</param>
public sealed record InappOrderRecord(
    string TransactionId, string? ProductId, InappOrderState State, int IapCountAfterGrant, long UpdatedUtcTicks);

public enum InappOrderState
{
    /// <summary>The grant command has run.</summary>
    Granted = 0,

    /// <summary>The command is saved locally or queued for the backend.</summary>
    Sent = 1,

    /// <summary>The grant is safe, so the order can be confirmed to the store.</summary>
    Acked = 2,

    /// <summary>The grant failed.</summary>
    Rejected = 3,

    /// <summary>The backend rejected the command.</summary>
    Failed = 4,
}
