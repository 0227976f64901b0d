/*
 * Builds seven bullet guns as meshes, from a single jacketed barrel to six in a ring. All pairs
 * each id with its slot, effect and drawing method. The methods share no state but the builder,
 * whose surface lasts from one call to the next. Guns with several barrels draw one and let Both
 * or Around repeat it, and barrel ends are often sunk into a Flare or Brake that brings its own
 * dark mouth.
 */
using Brakmoor.Engine.Modelling;
using static MorvelLib.SharedLogic.Modules.WeaponSlotType;

namespace Brakmoor.Client.Content;

/// <summary>Guns that fire bullets: long thin barrels, and brass on show.</summary>
internal static class Repeaters
{
    /// <summary>
    /// Curlew takes the cannon effect, the others the repeater effect. The effect is chosen here
    /// and not by the drawing method, so the two must be kept in step by hand.
    /// </summary>
    public static readonly WeaponModel[] All =
    [
        new("weapon_vector", Light, WeaponEffects.Repeater, Dunlin),
        new("weapon_dart", Light, WeaponEffects.Repeater, Plover),
        new("weapon_equalizer", Light, WeaponEffects.Repeater, Wagtail),
        new("weapon_tornado", Light, WeaponEffects.Repeater, Godwit),
        new("weapon_kain", Medium, WeaponEffects.Repeater, Lapwing),
        new("weapon_whirlwind", Medium, WeaponEffects.Cannon, Curlew),
        new("weapon_cyclone", Heavy, WeaponEffects.Repeater, Whimbrel),
    ];

    // One barrel in a ribbed jacket, fed from a box.
    private static void Dunlin(MeshBuilder gun)
    {
        var breech = gun.Of(Surfaces.Main).Breech(-0.44f, 0.28f, 0.12f, 0.15f);
        // Mirrored puts the louvres on the far side, away from the ammunition box at x 0.22.
        gun.Louvres(breech.Flank(-0.06f, 0.07f, -0.2f, 0.15f).Mirrored, 2);
        gun.Of(Surfaces.Steel).Barrel(0, 0, 0.2f, 1.1f, 0.042f);
        gun.Of(Surfaces.Gunmetal).Rings(0.33f, 0.75f, 6, 0.085f, 0.05f);
        // Drawn in the gunmetal left by the rings. It starts at z 1.04 and its dark cone closes at
        // about 1.13, so the barrel's end at 1.1 is covered.
        gun.Flare(0, 0, 1.04f, 1.2f, 0.05f, 0.075f);
        gun.Of(Surfaces.Trim).Crate(0.22f, -0.21f, -0.1f, 0.19f, 0.27f, 0.36f);
        // Six rounds, 24 degrees apart, climb from (0.24, 0.06) beside the box to (0.06, 0.164)
        // just above the breech. The z matches that of the box.
        gun.Belt(-0.1f, Forms.Arc(new(0.12f, 0.06f), 0.12f, 0, 120, 6));
        gun.Of(Surfaces.Gunmetal).Box(0, 0.16f, -0.12f, 0.1f, 0.05f, 0.36f, 0.01f);
    }

    // A marksman's gun: a slim body, a curved clip on top, a telescope and a wooden stock.
    private static void Plover(MeshBuilder gun)
    {
        gun.Of(Surfaces.Main).Breech(-0.52f, 0.2f, 0.1f, 0.12f);
        gun.Of(Surfaces.Timber).Fin(
            -0.05f, 0.05f, new(-0.78f, -0.18f), new(-0.6f, -0.17f), new(-0.45f, -0.06f), new(-0.45f, 0.07f), new(-0.78f, 0.05f));
        gun.Of(Surfaces.Trim).Case(-0.01f, 0.085f, 0.095f, 0.18f, 0.8f);
        // The 0.085 must equal the half width of the jacket above, or the holes float off its side
        // or sink into it.
        foreach (var hole in Patch.Flank(0.085f, 0, 0.5f, 0.52f, 0.07f).Columns(4, 0.6f))
            gun.Both(_ => gun.Of(Surfaces.Dark).Coat(hole));
        gun.Of(Surfaces.Brass).Rings(0.84f, 1.12f, 2, 0.052f);
        gun.Of(Surfaces.Steel).Barrel(0, 0, 0.7f, 1.25f, 0.032f);
        // Reaches back to z 1.2 and so swallows the last 0.05 of the barrel.
        gun.Brake(1.36f, 0.06f, 0.05f, 0.16f);
        gun.Of(Fittings.Enamel(0xc9a23a)).Arch(-0.04f, 0.04f, 0.15f, new(-0.02f, 0.08f), new(0.02f, 0.26f), new(0.13f, 0.42f));
        // Set to x -0.1 because the clip fills the middle, from x -0.04 to 0.04.
        gun.Scope(-0.1f, 0.08f, -0.22f, 0.4f);
        gun.Piston(new(0, -0.12f, 0.1f), new(0, -0.1f, 0.66f), 0.03f);
    }

    // Twin barrels under a flat pan of cartridges, and a cocked tail.
    private static void Wagtail(MeshBuilder gun)
    {
        gun.Of(Surfaces.Main).Breech(-0.36f, 0.3f, 0.17f, 0.11f);
        gun.Both(_ =>
        {
            gun.Of(Surfaces.Trim).Barrel(0.085f, 0, 0.25f, 0.72f, 0.068f);
            gun.Of(Surfaces.Steel).Barrel(0.085f, 0, 0.7f, 1.05f, 0.032f);
            gun.Of(Surfaces.Gunmetal).Rings(0.74f, 1.02f, 2, 0.05f, 0.06f, 0.085f);
        });
        gun.Of(Surfaces.Gunmetal).Drum(Axis.Y, 0, 0.16f, 0, 0.25f, 0.1f);
        // The pan's top lies at y 0.21, so the cartridges are half sunk in it. They span 0.075 to
        // 0.225 from the centre, within the pan's radius of 0.25.
        gun.Around(Axis.Y, 12, () => gun.Of(Surfaces.Brass).Box(0, 0.21f, 0.15f, 0.035f, 0.02f, 0.15f, 0));
        // Gives -22, 0 and 22 degrees. The dark middle feather depends on a step of exactly 0, so
        // an even count would lose it.
        foreach (float turn in Forms.Steps(-22, 22, 3))
        {
            using (gun.At(0, 0, -0.2f, yaw: turn))
                gun.Of(turn == 0 ? Surfaces.Dark : Surfaces.Trim).Arch(-0.05f, 0.05f, 0.04f, new(-0.56f, 0.2f), new(-0.3f, 0.04f), new(0, 0));
        }
    }

    // A long beak of five needles that spin.
    private static void Godwit(MeshBuilder gun)
    {
        gun.Of(Surfaces.Main).Spindle(
            0, 0, new(0, -0.56f), new(0.13f, -0.5f), new(0.19f, -0.25f), new(0.19f, 0.1f), new(0.12f, 0.36f), new(0, 0.36f));
        gun.Of(Surfaces.TeamLight).Rings(-0.2f, -0.2f, 1, 0.195f, 0.035f);
        gun.Around(Axis.Z, 5, () => gun.Of(Fittings.Chrome).Barrel(0, 0.062f, 0.3f, 1.45f, 0.022f));
        // The needles reach 0.062 + 0.022 = 0.084 from the bore, so rings of radius 0.095 enclose
        // them all.
        gun.Of(Surfaces.Brass).Rings(0.6f, 1.38f, 3, 0.095f);
        gun.Around(Axis.Z, 3, () =>
            gun.Of(Surfaces.Trim).Fin(-0.02f, 0.02f, new(-0.5f, 0.12f), new(0.5f, 0.1f), new(-0.1f, 0.24f), new(-0.62f, 0.29f)));
    }

    // Three barrels in rings, a drum on each cheek, and a crest.
    private static void Lapwing(MeshBuilder gun)
    {
        var breech = gun.Of(Surfaces.Main).Breech(-0.46f, 0.3f, 0.14f, 0.16f);
        gun.Louvres(breech.Deck(-0.36f, -0.1f).Middle(0.7f), 3);
        gun.Around(Axis.Z, 3, () => gun.Of(Surfaces.Steel).Barrel(0, 0.058f, 0.3f, 1.18f, 0.034f));
        gun.Of(Surfaces.Gunmetal).Rings(0.34f, 1.1f, 4, 0.112f, 0.06f);
        gun.Both(_ =>
        {
            // The drum is 0.14 thick around x 0.21, so its inner face meets the breech wall at
            // 0.14 and its outer face lies at 0.28, where the brass hub sits.
            gun.Of(Surfaces.Trim).Drum(Axis.X, 0.21f, -0.02f, -0.12f, 0.18f, 0.14f, 0.025f);
            gun.Of(Surfaces.Brass).Drum(Axis.X, 0.28f, -0.02f, -0.12f, 0.06f, 0.03f, 0);
        });
        gun.Of(Surfaces.Dark).Horn(0.035f, new(0, 0.13f, 0.12f), new(0, 0.26f, -0.02f), new(0, 0.38f, -0.06f));
    }

    // A small cannon behind a shield, with a clip of four shells.
    private static void Curlew(MeshBuilder gun)
    {
        gun.Of(Surfaces.Gunmetal).Breech(-0.55f, 0.25f, 0.13f, 0.14f);
        var shield = gun.Of(Surfaces.Main).Shell(
            [new(0.2f, -0.2f), new(0.34f, -0.2f), new(0.36f, 0.02f), new(0.14f, 0.3f), new(0.06f, 0.3f)], 0.3f, lean: 0.14f);
        gun.Both(_ => gun.Of(Surfaces.Trim).Plate(shield.Front(0.07f, 0.27f).Across(0.15f, 0.9f), 0.02f));
        gun.Of(Surfaces.Main).Barrel(0, 0, 0.3f, 0.75f, 0.08f);
        gun.Of(Surfaces.Steel).Barrel(0, 0, 0.7f, 1.45f, 0.05f);
        gun.Brake(1.62f, 0.11f, 0.07f, 0.24f);
        gun.Both(_ => gun.Spring(new(0.18f, -0.04f, -0.45f), new(0.18f, -0.04f, 0.22f), 0.045f, Surfaces.Trim));
        // Shells lie at y 0.17, 0.26 and 0.35. The step of 0.09 is twice their radius, so they
        // touch, and the lowest sinks slightly into the breech, whose top is at 0.14.
        foreach (float y in Forms.Steps(0.17f, 0.35f, 3))
            gun.Of(Surfaces.Brass).Spindle(0, y, new(0, -0.45f), new(0.045f, -0.45f), new(0.045f, -0.2f), new(0, -0.06f));
    }

    // Six barrels that spin, and a cask of cartridges behind them.
    private static void Whimbrel(MeshBuilder gun)
    {
        var breech = gun.Of(Surfaces.Main).Breech(-0.3f, 0.34f, 0.2f, 0.2f);
        gun.Both(_ => gun.Of(Surfaces.Trim).Plate(breech.Flank(-0.11f, 0.11f), 0.03f));
        gun.Around(Axis.Z, 6, () => gun.Of(Surfaces.Steel).Barrel(0, 0.1f, 0.3f, 1.3f, 0.036f));
        gun.Of(Surfaces.Gunmetal).Rings(0.4f, 0.85f, 2, 0.16f, 0.09f);
        // Longer than the limit in Rings, so it still binds the barrels from afar, when the two
        // rings before it are left out.
        gun.Of(Surfaces.Trim).Rings(1.17f, 1.17f, 1, 0.165f, 0.16f);
        gun.Of(Fittings.Enamel(0x56603c)).Cask(Axis.X, 0, 0.03f, -0.5f, 0.24f, 0.56f);
        // Eleven rounds, 14 degrees apart, arch up to y 0.31. Both ends dip to about y 0.185,
        // under the breech top at 0.2, so the belt seems to come out of the housing.
        gun.Belt(-0.05f, Forms.Arc(new(0, 0.12f), 0.19f, 20, 160, 11));
    }
}
