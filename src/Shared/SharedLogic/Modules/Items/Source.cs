namespace MorvelLib.SharedLogic.Modules;

/// <summary>Where a change of the player's items comes from.</summary>
public enum Source
{
    Shop = 0,
    Offers = 1,
    Unknown = 2,
    InAppShop = 3,
}
