namespace S;

/// <summary>The operation codes of the player profile API, for <see cref="TypedApiCall.Type"/>.</summary>
public enum PlayerProfileApi
{
    None = 0,
    Get = 1,
    Put = 2,
}
