namespace Gameplay.Abilities;

/// <summary>The item ids of the active abilities.</summary>
public static class AbilityTypes
{
    public const string Invisibility = "ability_invisibility";
    public const string Shield = "ability_shield";
    public const string SpeedBoost = "ability_speed_boost";
}
