/*
 * Builds five grapeshot guns as meshes, listed in All with their slot, effect and drawing method.
 * Four of them end in a Flare laid over the end of the barrel, so that its dark cone takes the
 * place of the bore; Stonechat has a flat bill with a grille. Shells returned by Breech or Shell
 * are kept where later parts must sit on their faces. Surfaces carry over between calls, though
 * Barrel and Flare put back the one they were given.
 */
using Brakmoor.Engine.Modelling;
using static MorvelLib.SharedLogic.Modules.WeaponSlotType;

namespace Brakmoor.Client.Content;

/// <summary>Guns that fire grapeshot: short, with wide mouths.</summary>
internal static class Scatterguns
{
    private static readonly Surface Cartridge = Fittings.Enamel(0xb8301e);

    public static readonly WeaponModel[] All =
    [
        new("weapon_antler", Light, WeaponEffects.Scatter, Dipper),
        new("weapon_claw", Medium, WeaponEffects.Scatter, Stonechat),
        new("weapon_avenger", Medium, WeaponEffects.Scatter, Ouzel),
        new("weapon_punisher", Heavy, WeaponEffects.Scatter, Corncrake),
        new("weapon_hailstorm", Heavy, WeaponEffects.Scatter, Bittern),
    ];

    // A blunderbuss with a revolving chamber.
    private static void Dipper(MeshBuilder gun)
    {
        gun.Of(Surfaces.Main).Breech(-0.44f, -0.06f, 0.14f, 0.16f);
        // A single ring 0.3 long serves as the chamber, from z -0.07 to 0.23. Its length also
        // keeps it visible from afar.
        gun.Of(Surfaces.Gunmetal).Rings(0.08f, 0.08f, 1, 0.15f, 0.3f);
        // Centred 0.13 out in a chamber of radius 0.15, the cartridges bulge from its side. The 45
        // degree start leaves the top free for the strap that follows.
        gun.Around(Axis.Z, 4, () => gun.Of(Cartridge).Barrel(0, 0.13f, -0.04f, 0.2f, 0.055f), start: 45);
        gun.Of(Surfaces.Trim).Box(0, 0.17f, 0.02f, 0.08f, 0.05f, 0.62f, 0.012f);
        gun.Of(Surfaces.Steel).Barrel(0, 0, 0.2f, 0.55f, 0.08f);
        gun.Of(Surfaces.Brass).Flare(0, 0, 0.5f, 0.85f, 0.085f, 0.19f);
    }

    // A flat duck's bill under a hopper full of gravel.
    private static void Stonechat(MeshBuilder gun)
    {
        gun.Of(Surfaces.Main).Breech(-0.42f, 0.26f, 0.17f, 0.15f);
        var bill = gun.Of(Surfaces.Gunmetal).Shell(
            [new(0.24f, -0.08f), new(0.86f, -0.1f), new(0.86f, 0.1f), new(0.24f, 0.08f)], 0.3f, taper: -0.3f);
        gun.Grille(bill.Front(-0.07f, 0.07f).Middle(0.9f), 4, Surfaces.Gunmetal);
        gun.Of(Surfaces.Trim).Ribs(bill.Deck(0.32f, 0.8f), 3, 0.5f);
        gun.Of(Surfaces.Trim).Taper(0, 0.26f, -0.12f, 0.18f, 0.24f, 0.2f, 0.4f, 0.44f);
        // Stops at 270 degrees because 360 would put the last stone on the first. The arc lies
        // flat: its Y is used as z, around the hopper's centre at -0.12.
        foreach (var stone in Forms.Arc(new(0, -0.12f), 0.1f, 0, 270, 4))
            gun.Of(Surfaces.Rock).Boulder(stone.X, 0.39f, stone.Y, 0.15f);
    }

    // A fowling piece: two long barrels, two hammers and a wooden stock.
    private static void Ouzel(MeshBuilder gun)
    {
        gun.Of(Surfaces.Timber).Shell(
            [new(-0.62f, -0.2f), new(-0.1f, -0.13f), new(0.66f, -0.12f), new(0.7f, -0.02f), new(-0.62f, 0.06f)], 0.14f);
        var action = gun.Of(Surfaces.Main).Breech(-0.3f, 0.16f, 0.2f, 0.13f);
        gun.Both(_ =>
        {
            gun.Of(Surfaces.Brass).Plate(action.Flank(-0.07f, 0.07f), 0.015f);
            gun.Of(Surfaces.Gunmetal).Barrel(0.092f, 0.02f, 0.1f, 1, 0.085f);
            gun.Of(Surfaces.Steel).Flare(0.1f, 0.02f, 0.94f, 1.12f, 0.088f, 0.11f);
            // Horn is given no surface, so the hammers come out in steel, which Flare puts back
            // after painting its inside dark.
            gun.Horn(0.04f, new(0.1f, 0.1f, -0.2f), new(0.1f, 0.22f, -0.24f), new(0.1f, 0.27f, -0.38f));
        });
        // The barrels reach x 0.092 + 0.085 = 0.177, so a half width of 0.2 binds both in one
        // band.
        gun.Of(Surfaces.Trim).Case(0, 0.2f, 0.125f, 0.5f, 0.6f);
    }

    // An old hooped cannon with a bell for a mouth.
    private static void Corncrake(MeshBuilder gun)
    {
        // Points are (radius, z). The radius drops to 0.04 and jumps to 0.19 to form a knob on a
        // neck. The front is left open at z 0.6, where the copper bell, starting at 0.55, covers
        // the edge.
        gun.Of(Surfaces.Gunmetal).Spindle(
            0, 0, new(0, -0.6f), new(0.06f, -0.57f), new(0.04f, -0.5f), new(0.19f, -0.42f), new(0.19f, 0), new(0.14f, 0.6f));
        gun.Of(Surfaces.Trim).Rings(-0.34f, 0.3f, 3, 0.205f, 0.07f);
        gun.Of(Surfaces.Copper).Flare(0, 0, 0.55f, 0.95f, 0.15f, 0.24f);
        gun.Both(_ =>
        {
            gun.Of(Surfaces.Main).Fin(
                0.19f, 0.27f, new(-0.5f, -0.21f), new(0.36f, -0.21f), new(0.2f, 0.1f), new(-0.1f, 0.12f), new(-0.5f, -0.08f));
            // Centred on the cheek's outer face at x 0.27, so half of its 0.06 thickness stands
            // out.
            gun.Of(Surfaces.Steel).Drum(Axis.X, 0.27f, 0, 0.04f, 0.07f, 0.06f);
        });
    }

    // Four mouths in a block, with cartridges racked on its back.
    private static void Bittern(MeshBuilder gun)
    {
        var breech = gun.Of(Surfaces.Main).Breech(-0.52f, 0.3f, 0.26f, 0.21f);
        gun.Both(_ => gun.Louvres(breech.Flank(-0.1f, 0.1f), 3));
        // The 45 degree start puts the barrels in the corners, about 0.099 from the middle each
        // way. That is more than their radius of 0.085, so they stay apart.
        gun.Around(Axis.Z, 4, start: 45, part: () =>
        {
            gun.Of(Surfaces.Gunmetal).Barrel(0, 0.14f, 0.28f, 0.75f, 0.085f);
            gun.Of(Surfaces.Steel).Flare(0, 0.15f, 0.72f, 0.92f, 0.088f, 0.115f);
        });
        gun.Of(Surfaces.Trim).Case(0, 0.225f, 0.215f, 0.48f, 0.6f);
        // Cartridges lie 0.105 apart and their brass ends are 0.096 thick, so a sixth in the same
        // span would make them overlap. At y 0.24 they sink 0.015 into the breech top at 0.21 and
        // look held.
        foreach (float z in Forms.Steps(-0.36f, 0.06f, 5))
        {
            gun.Of(Cartridge).Tube(0.045f, new(-0.16f, 0.24f, z), new(0.1f, 0.24f, z));
            gun.Of(Surfaces.Brass).Tube(0.048f, new(0.1f, 0.24f, z), new(0.17f, 0.24f, z));
        }
    }
}
