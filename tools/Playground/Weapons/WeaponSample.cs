namespace Brakmoor.Playground.Weapons;

/// <summary>A weapon that represents its kind, and the distance at which it is shown.</summary>
/// <param name="Moments">The frames after the trigger, at 50 a second, that show the most.</param>
internal sealed record WeaponSample(string Weapon, float Distance, int[] Moments)
{
    public static readonly WeaponSample[] OfEachKind =
    [
        new("weapon_kain", 27, [3, 5, 9, 32]),
        new("weapon_claw", 18, [3, 6, 9, 16]),
        new("weapon_vulture", 27, [6, 26, 40, 48]),
        new("weapon_nocturne", 19, [6, 16, 34, 80]),
        new("weapon_robber", 27, [16, 26, 31, 42]),
        new("weapon_dagger", 24, [3, 14, 70, 160]),
    ];
}
