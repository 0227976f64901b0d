namespace S;

/// <summary>Promo codes save nothing: the backend knows which were used.</summary>
[Record]
public sealed class PromoModuleState;
