namespace S;

/// <summary>Nothing is remembered about promo codes: the backend knows which were used.</summary>
[Record]
public sealed class PromoModuleState;
