namespace Gameplay.PassiveAbilities;

/// <summary>Whether a boost is a share of a figure or an amount added to it.</summary>
public enum BuffType
{
    Percentage = 0,
    Absolute = 1,
}
