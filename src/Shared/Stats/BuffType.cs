namespace Gameplay.PassiveAbilities;

/// <summary>Whether a boost is a fraction of a stat or an absolute amount.</summary>
public enum BuffType
{
    Percentage = 0,
    Absolute = 1,
}
