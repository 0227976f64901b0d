namespace CommonProtocol.Constants;

/// <summary>The currencies that a player holds.</summary>
public enum CurrencyType
{
    Hard = 0,
    Soft = 1,
    Keys = 2,
    MegaKeys = 3,
    Gears = 4,
    HolidayPoints = 5,
}
