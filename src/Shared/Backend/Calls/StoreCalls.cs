namespace S;

/// <summary>Redeems the code that the player has typed.</summary>
[Record]
public sealed class UsePromo
{
    [Key(1)] public string? Promo { get; set; }
}

/// <summary>What a promo code grants: the arguments of the command that the client then runs.</summary>
[Record]
public sealed class UsePromoResponse
{
    [Key(1)] public PromoCodeResponseCode PromoResponseCode { get; set; }
    [Key(2)] public string? Function { get; set; }
    [Key(3)] public string? Parameter { get; set; }
    [Key(4)] public string? PromoCode { get; set; }
}

/// <summary>Reports a payment.</summary>
[Record]
public sealed class RegisterPayment
{
    [Key(2)] public string? userName { get; set; }
    [Key(3)] public float paymentAmountOut { get; set; }
    [Key(4)] public float paymentAmountLocal { get; set; }
    [Key(5)] public string? paymentCurrency { get; set; }
}

/// <summary>Whether a promo code was accepted.</summary>
public enum PromoCodeResponseCode
{
    LIMIT_MAX = 1,
    ALREADY = 2,
    ACTIVATED = 3,
    NO_PROMO = 4,
}
