/*
 * Lists the beam weapons and draws each from a method that receives a mesh builder. The guns lie
 * along the z axis with the muzzle towards +z, and parts that turn around the barrel are repeated
 * about that axis. A colour set with Of stays current for later calls, so repeated parts that use
 * two surfaces set both anew in every pass. Neighbouring pieces share a radius or overlap
 * slightly, so moving one means moving the next.
 */
using Brakmoor.Engine.Modelling;
using static MorvelLib.SharedLogic.Modules.WeaponSlotType;

namespace Brakmoor.Client.Content;

/// <summary>Weapons that hold a beam on their target: short, and all eye.</summary>
internal static class BeamGuns
{
    /// <summary>
    /// Each entry ties an id and a slot size to the beam effects and to the method that draws it.
    /// </summary>
    public static readonly WeaponModel[] All =
    [
        new("weapon_lgb-x", Light, WeaponEffects.Beam, Pipit),
        new("weapon_lash", Light, WeaponEffects.Beam, Heron),
        new("weapon_dagger", Medium, WeaponEffects.Beam, Glint),
        new("weapon_widow", Heavy, WeaponEffects.Beam, Sundew),
    ];

    // A brass spyglass on a battery, with a coil above it and four petals that hood the lens.
    private static void Pipit(MeshBuilder gun)
    {
        // One surface for battery, coil and lens, so that they share a colour.
        var light = GunParts.Glow(0x9dff5a);
        var battery = gun.Of(Surfaces.Main).Breech(-0.42f, 0.12f, 0.16f, 0.16f);
        gun.Both(_ => gun.Light(battery.Flank(-0.04f, 0.04f), light));
        gun.Of(light).Barrel(0, 0.23f, -0.34f, 0.06f, 0.04f);
        gun.Of(Surfaces.Copper).Rings(-0.34f, 0.06f, 4, 0.08f, 0.045f, y: 0.23f);
        gun.Of(Surfaces.Rubber).Tube(0.022f, new(0, 0.23f, 0.06f), new(0, 0.25f, 0.26f), new(0, 0.08f, 0.48f));
        gun.Of(Surfaces.Gunmetal).Rings(0.16f, 0.36f, 2, 0.11f);
        // Points are radius and z. Two points at the same z make a square step, here from 0.07 to
        // 0.095 at 0.36.
        gun.Of(Surfaces.Brass).Spindle(0, 0, new(0.07f, 0.1f), new(0.07f, 0.36f), new(0.095f, 0.36f), new(0.095f, 0.6f));
        gun.Of(Surfaces.Trim).Spindle(0, 0, new(0.095f, 0.6f), new(0.135f, 0.6f), new(0.135f, 0.84f), new(0.1f, 0.84f));
        gun.Lens(0, 0, 0.83f, 0.1f, light);
        // The petals are rooted at 0.125, inside the hood's 0.135, and open to 0.22 in front of
        // it, clear of the lens.
        gun.Around(Axis.Z, 4, start: 45, part: () =>
            gun.Of(Surfaces.Main).Arch(-0.06f, 0.06f, 0.025f, new(0.62f, 0.125f), new(0.82f, 0.14f), new(0.98f, 0.22f)));
    }

    // A bent neck, a plumed head and a needle for a bill.
    private static void Heron(MeshBuilder gun)
    {
        var light = GunParts.Glow(0x9fd8ff);
        gun.Of(Surfaces.Main).Bottle(0, -0.02f, -0.66f, 0.1f, 0.18f);
        // The neck ends at z = 0.36 inside the head, which spans 0.24 to 0.66, so its end is
        // hidden.
        gun.Of(Surfaces.Trim).Rail(0.06f, new(0, 0.08f, -0.1f), new(0, 0.28f, 0.02f), new(0, 0.28f, 0.2f), new(0, 0.04f, 0.36f));
        gun.Spindle(0, 0, new(0, 0.24f), new(0.1f, 0.3f), new(0.12f, 0.46f), new(0.07f, 0.66f));
        // Starts with the radius and z at which the head ends, so the two meet without a step.
        gun.Of(Surfaces.Brass).Spindle(0, 0, new(0.07f, 0.66f), new(0.012f, 1.45f));
        gun.Of(light).Rings(0.7f, 1.1f, 3, 0.075f, 0.02f);
        gun.Both(_ =>
        {
            gun.Of(light).Drum(Axis.X, 0.11f, 0.02f, 0.47f, 0.04f, 0.03f, 0);
            gun.Of(Surfaces.Trim).Fin(0.17f, 0.21f, new(0, -0.08f), new(-0.08f, 0.12f), new(-0.85f, 0.2f), new(-0.5f, -0.08f));
        });
    }

    // A lorry's headlamp behind a wire cross.
    private static void Glint(MeshBuilder gun)
    {
        var dynamo = gun.Of(Surfaces.Main).Breech(-0.5f, 0.16f, 0.15f, 0.16f);
        gun.Louvres(dynamo.Deck(-0.4f, 0).Middle(0.7f), 4, Surfaces.Copper);
        gun.Of(Fittings.Chrome).Spindle(0, 0, new(0.08f, 0.14f), new(0.18f, 0.28f), new(0.225f, 0.52f));
        gun.Of(Surfaces.Trim).Spindle(0, 0, new(0.225f, 0.52f), new(0.24f, 0.52f), new(0.24f, 0.64f), new(0.2f, 0.64f));
        gun.Lens(0, 0, 0.62f, 0.2f, GunParts.Glow(0xffd27a));
        // Four wires start within the trim ring and meet on the axis at 0.8, in front of the lens.
        // Starting at 45 degrees makes the cross diagonal.
        gun.Around(Axis.Z, 4, () =>
            gun.Of(Surfaces.Gunmetal).Tube(0.014f, new(0, 0.22f, 0.63f), new(0, 0.14f, 0.74f), new(0, 0, 0.8f)), start: 45);
        gun.Both(_ => gun.Of(Surfaces.Rubber).Tube(0.025f, new(0.14f, 0, -0.3f), new(0.26f, 0.04f, -0.05f), new(0.17f, 0.02f, 0.32f)));
    }

    // A flower of stalks, each with a glowing drop, around a red heart.
    private static void Sundew(MeshBuilder gun)
    {
        var light = GunParts.Glow(0xff3a6a);
        gun.Of(Surfaces.Main).Case(0, 0.21f, 0.2f, -0.55f, 0.2f);
        gun.Of(Surfaces.Copper).Rings(-0.62f, -0.56f, 2, 0.15f, 0.03f);
        gun.Of(Surfaces.Trim).Case(0, 0.225f, 0.215f, -0.3f, -0.12f);
        gun.Of(Surfaces.Gunmetal).Spindle(0, 0, new(0.12f, 0.2f), new(0.12f, 0.36f), new(0.18f, 0.5f), new(0.13f, 0.5f));
        gun.Lens(0, 0, 0.5f, 0.13f, light);
        // Six stalks, 60 degrees apart, bow outwards and come back in at their tips.
        gun.Around(Axis.Z, 6, start: 30, part: () =>
        {
            gun.Of(Surfaces.Trim).Arch(-0.04f, 0.04f, 0.035f, new(0.18f, 0.13f), new(0.42f, 0.22f), new(0.7f, 0.21f), new(0.92f, 0.11f));
            // Encloses the stalk's tip at z = 0.92. With its centre at 0.12 and a radius of 0.04,
            // it leaves 0.08 free around the axis.
            gun.Of(light).Spindle(0, 0.12f, new(0, 0.88f), new(0.04f, 0.92f), new(0.04f, 0.96f), new(0, 1));
        });
    }
}
