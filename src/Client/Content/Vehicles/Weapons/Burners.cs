/*
 * Builds four flame weapons as meshes and lists them in All with their slot, effect and drawing
 * method. Three of them end in Nozzle, which adds the hood, the ember light and the pilot pipe in
 * front of a barrel drawn earlier; MoorDrake puts its fire between two jaws instead. The surface
 * set by Of lasts until the next change, and Bottle and Nozzle leave a different one behind, so
 * what follows them must choose its own.
 */
using Brakmoor.Engine.Modelling;
using static MorvelLib.SharedLogic.Modules.WeaponSlotType;

namespace Brakmoor.Client.Content;

/// <summary>Weapons that throw flame: a hooded nozzle with a pilot light, and bottles.</summary>
internal static class Burners
{
    private static readonly Surface Red = Fittings.Enamel(0xb8301e);

    public static readonly WeaponModel[] All =
    [
        new("weapon_executioner", Light, WeaponEffects.Flame, Tinder),
        new("weapon_nocturne", Medium, WeaponEffects.Flame, Ember),
        new("weapon_blizzard", Medium, WeaponEffects.Flame, PeatPiper),
        new("weapon_banshee", Heavy, WeaponEffects.Flame, MoorDrake),
    ];

    // A plumber's blowlamp: one upright can with a pump.
    private static void Tinder(MeshBuilder gun)
    {
        // Points are (radius, height). The outline begins and ends at radius 0, which closes the
        // can at the bottom and the top.
        gun.Of(Red).Lathe([new(0, -0.2f), new(0.21f, -0.2f), new(0.21f, 0.12f), new(0.08f, 0.24f), new(0, 0.24f)], 0.02f);
        gun.Of(Surfaces.Trim).Drum(Axis.Y, 0, -0.04f, 0, 0.218f, 0.12f, 0);
        gun.Of(Surfaces.Brass).Tube(0.03f, new(0, 0.22f, 0), new(0, 0.32f, 0.04f), new(0, 0.28f, 0.26f), new(0, 0.05f, 0.36f));
        gun.Of(Surfaces.Dark).Tube(0.028f, new(0, 0.14f, -0.14f), new(0, 0.16f, -0.4f), new(0, -0.12f, -0.4f), new(0, -0.14f, -0.18f));
        gun.Of(Surfaces.Main).Barrel(0, 0, 0.18f, 0.62f, 0.085f);
        // The hood starts 0.25 behind the given front, here at z 0.6, so it overlaps the barrel
        // that ends at 0.62. Move both together or a gap opens.
        Nozzle(gun, 0.85f, 0.12f, Surfaces.Copper);
    }

    // A ribbed lance that is fed from two bottles.
    private static void Ember(MeshBuilder gun)
    {
        gun.Of(Surfaces.Main).Breech(-0.3f, 0.34f, 0.13f, 0.14f);
        gun.Of(Surfaces.Gunmetal).Barrel(0, 0, 0.3f, 0.8f, 0.06f);
        gun.Of(Surfaces.Steel).Rings(0.42f, 0.68f, 4, 0.1f, 0.03f);
        Nozzle(gun, 1, 0.15f, Surfaces.Rust);
        gun.Both(_ =>
        {
            gun.Of(Red).Bottle(0.16f, 0.02f, -0.75f, -0.15f, 0.13f);
            // Starts at z -0.12 on the bottle's axis, inside the brass valve that Bottle sets
            // around z -0.13.
            gun.Of(Surfaces.Brass).Tube(0.02f, new(0.16f, 0.02f, -0.12f), new(0.19f, 0.08f, 0), new(0.1f, 0.14f, 0.16f));
        });
    }

    // A bagpipe: a copper bag, three drones, and the chanter that burns.
    private static void PeatPiper(MeshBuilder gun)
    {
        gun.Of(Surfaces.Copper).Bottle(0, 0.02f, -0.58f, 0.2f, 0.24f);
        gun.Of(Surfaces.Main).Case(0, 0.13f, 0.13f, 0.12f, 0.5f, 0.7f);
        gun.Of(Surfaces.Dark).Barrel(0, 0, 0.5f, 0.95f, 0.05f);
        gun.Of(Surfaces.Trim).Rings(0.58f, 0.86f, 3, 0.07f);
        Nozzle(gun, 1.16f, 0.13f, Surfaces.Brass);
        foreach (float x in Forms.Steps(-0.2f, 0.2f, 3))
        {
            // The outer pipes end at y 0.44 and the middle one at 0.56. Their feet stand closer
            // together, at x * 0.4, and lie inside the bag so that no open end shows.
            var mouth = new Vector3(x, 0.56f - MathF.Abs(x) * 0.6f, -0.62f);
            gun.Of(Surfaces.Trim).Exhaust(0.04f, new(x * 0.4f, 0.15f, -0.15f), mouth);
        }
    }

    // A dragon's head with open jaws.
    private static void MoorDrake(MeshBuilder gun)
    {
        var skull = gun.Of(Surfaces.Main).Shell(
            [new(-0.2f, -0.04f), new(0.3f, 0.04f), new(1, 0.1f), new(0.96f, 0.19f), new(0.2f, 0.3f), new(-0.2f, 0.24f)],
            0.22f, taper: 0.09f);
        gun.Of(Surfaces.Trim).Shell(
            [new(-0.2f, -0.2f), new(0.8f, -0.22f), new(0.88f, -0.14f), new(0.2f, -0.06f), new(-0.2f, -0.02f)], 0.2f, taper: 0.08f);
        gun.Of(Surfaces.Ember with { Glow = 0.3f }).Barrel(0, 0, 0.1f, 0.62f, 0.075f);
        gun.Both(_ =>
        {
            gun.Light(skull.Flank(0.15f, 0.23f, 0.15f, 0.4f), Surfaces.Ember);
            gun.Of(Fittings.Bone).Horn(0.055f, new(0.13f, 0.24f, 0.1f), new(0.19f, 0.36f, -0.12f), new(0.2f, 0.42f, -0.42f));
            // Spike is given no surface, so the teeth take the bone chosen for the horn; drawing
            // the bottle first would turn them brass. Their x falls from 0.14 to 0.1 as the jaw
            // narrows.
            foreach (float z in Forms.Steps(0.5f, 0.9f, 4))
                gun.Spike(new(0.19f - z * 0.1f, 0.1f, z), new(0.19f - z * 0.1f, -0.05f, z + 0.02f), 0.03f);
            gun.Of(Red).Bottle(0.16f, 0, -0.78f, -0.16f, 0.16f);
        });
    }

    /// <summary>
    /// Here front is the z of the rim and radius is that of the open mouth. The lens sits 0.05
    /// behind the rim and bulges by only 0.175 of the radius, so with radius 0.15 its tip stays
    /// about 0.024 inside. The pipe runs below the hood, at radius + 0.03 and then radius + 0.02,
    /// so it follows hoods of other sizes.
    /// </summary>
    private static void Nozzle(MeshBuilder gun, float front, float radius, Surface hood)
    {
        gun.Of(hood).Flare(0, 0, front - 0.25f, front, radius * 0.62f, radius);
        gun.Lens(0, 0, front - 0.05f, radius * 0.5f, Surfaces.Ember);
        gun.Of(Surfaces.Steel).Tube(
            0.014f, new(0, -0.06f, front - 0.45f), new(0, -radius - 0.03f, front - 0.3f), new(0, -radius - 0.02f, front));
    }
}
