/*
 * Builds five laser cannons as meshes. The All table ties each weapon id to a slot, the bolt
 * effect and the method that draws the gun on the builder it is given. The drawing methods lay a
 * body around the bore at x 0 and y 0, then run light forwards along z. Of changes the builder's
 * surface and the change lasts, so a part drawn without Of takes whatever surface the step before
 * it left.
 */
using Brakmoor.Engine.Modelling;
using static MorvelLib.SharedLogic.Modules.WeaponSlotType;

namespace Brakmoor.Client.Content;

/// <summary>Laser cannons: long open rails around a glowing core.</summary>
internal static class BoltGuns
{
    /// <summary>
    /// Brighter copy of the team light; the shared surface keeps its own glow. Wisp is the one gun
    /// here that uses a fixed colour instead.
    /// </summary>
    private static readonly Surface Core = Surfaces.TeamLight with { Glow = 0.45f };

    public static readonly WeaponModel[] All =
    [
        new("weapon_eagle", Light, WeaponEffects.Bolt, Snipe),
        new("weapon_robber", Medium, WeaponEffects.Bolt, Wheatear),
        new("weapon_earthquake", Medium, WeaponEffects.Bolt, Wisp),
        new("weapon_hammer", Heavy, WeaponEffects.Bolt, Kestrel),
        new("weapon_eraser", Heavy, WeaponEffects.Bolt, Nightjar),
    ];

    // A tuning fork with a telescope.
    private static void Snipe(MeshBuilder gun)
    {
        gun.Of(Surfaces.Main).Breech(-0.48f, 0.2f, 0.13f, 0.13f);
        gun.Of(Core).Barrel(0, 0, 0.2f, 1.3f, 0.026f);
        gun.Of(Surfaces.Copper).Rings(0.26f, 0.5f, 3, 0.085f, 0.05f);
        // Points are (x, z). The inner edge closes from x 0.09 to 0.055, which stays clear of the
        // core's radius of 0.026, and the tip at z 1.6 reaches 0.3 past the core.
        Vector2[] prong = [new(0.09f, 0), new(0.19f, 0.1f), new(0.1f, 1.6f), new(0.055f, 1.52f)];
        gun.Both(_ => gun.Of(Surfaces.Trim).Extrude(Axis.Y, prong, -0.04f, 0.04f, 0.01f));
        gun.Scope(0, 0.12f, -0.14f, 0.46f);
    }

    // Two cores, one above the other, each with its own cell.
    private static void Wheatear(MeshBuilder gun)
    {
        var breech = gun.Of(Surfaces.Main).Breech(-0.5f, 0.24f, 0.13f, 0.21f);
        gun.Of(Surfaces.Trim).Box(0, 0, 0.72f, 0.17f, 0.05f, 1.1f, 0.012f);
        // Gives y -0.11 and 0.11. The cells are 0.085 half high, so 0.05 stays free between them,
        // which is the thickness given to the trim bar above.
        foreach (float y in Forms.Steps(-0.11f, 0.11f, 2))
        {
            gun.Of(Core).Barrel(0, y, 0.2f, 1.2f, 0.034f);
            gun.Of(Surfaces.Copper).Rings(0.34f, 0.98f, 5, 0.075f, 0.05f, y: y);
            // The core ends at z 1.2, inside this case, so the dark mouth that Barrel adds is
            // hidden and the lens on the front face shows instead.
            gun.Of(Surfaces.Gunmetal).Case(y, 0.085f, 0.085f, 1.14f, 1.32f, 0.8f);
            gun.Lens(0, y, 1.32f, 0.045f, Core);
            gun.Both(_ => gun.Of(Surfaces.Trim).Cask(Axis.Z, 0.17f, y * 0.8f, -0.16f, 0.07f, 0.44f));
        }
        gun.Louvres(breech.Back(-0.1f, 0.1f).Middle(0.8f), 3);
    }

    // A pale light in a cage, and hoops that grow smaller before it.
    private static void Wisp(MeshBuilder gun)
    {
        var light = GunParts.Glow(0x8dffc4);
        gun.Of(Surfaces.Main).Spindle(0, 0, new(0, -0.62f), new(0.1f, -0.56f), new(0.2f, -0.3f), new(0.2f, -0.2f), new(0, -0.2f));
        // A half circle of (radius, z) points turned into a ball. Rounding can leave the cosine at
        // 90 degrees a hair below zero, so Max keeps the radius from going negative.
        gun.Of(light).Spindle(
            0, 0, [.. Forms.Arc(Vector2.Zero, 0.16f, -90, 90, 7).Select(point => point with { X = MathF.Max(0, point.X) })]);
        gun.Barrel(0, 0, 0.1f, 1.2f, 0.016f);
        gun.Around(Axis.Z, 3, () =>
            gun.Of(Surfaces.Trim).Arch(-0.03f, 0.03f, 0.05f, new(-0.3f, 0.16f), new(0, 0.23f), new(0.4f, 0.18f), new(1.4f, 0.04f)));
        // Hoops at z 0.35, 0.6, 0.85 and 1.1 shrink from radius 0.178 to 0.077, close to the slope
        // of the cage bars.
        foreach (float z in Forms.Steps(0.35f, 1.1f, 4))
        {
            using (gun.At(0, 0, z, pitch: 90))
                gun.Of(Surfaces.Brass).Hoop(0, 0, 0, 0.225f - z * 0.135f, 0.022f, 12);
        }
    }

    // Four rails around copper coils.
    private static void Kestrel(MeshBuilder gun)
    {
        var breech = gun.Of(Surfaces.Main).Breech(-0.6f, 0.22f, 0.19f, 0.21f);
        gun.Both(_ =>
        {
            gun.Of(Surfaces.Trim).Plate(breech.Flank(-0.11f, 0.11f), 0.03f);
            gun.Of(Surfaces.Gunmetal).Fin(0.07f, 0.15f, new(0.1f, -0.16f), new(1.28f, -0.11f), new(1.34f, -0.06f), new(0.2f, -0.06f));
            gun.Fin(0.07f, 0.15f, new(0.2f, 0.06f), new(1.24f, 0.07f), new(1.16f, 0.12f), new(0.1f, 0.17f));
        });
        gun.Of(Core).Barrel(0, 0, 0.2f, 1.2f, 0.045f);
        gun.Of(Surfaces.Copper).Rings(0.34f, 1.04f, 6, 0.1f, 0.055f);
        // At 0.12 long this ring passes the limit of 0.1 in Rings and stays from afar, while the
        // copper coils drop out. It ends at z 1.28, where the lens sits.
        gun.Of(Surfaces.Trim).Rings(1.22f, 1.22f, 1, 0.13f, 0.12f);
        gun.Lens(0, 0, 1.28f, 0.07f, Core);
        foreach (var cell in breech.Deck(-0.44f, 0).Middle(0.5f).Rows(4, 0.7f))
            gun.Light(cell, Core);
    }

    // Two dark jaws with a slit of light between them, and fins to cool it.
    private static void Nightjar(MeshBuilder gun)
    {
        // The flat edges of the jaws lie at y 0.035 and -0.035. That leaves a slit of 0.07 for the
        // core box, which is 0.05 thick.
        var upper = gun.Of(Surfaces.Main).Shell(
            [new(-0.6f, 0.035f), new(1.5f, 0.035f), new(1.3f, 0.11f), new(0, 0.24f), new(-0.5f, 0.2f)], 0.27f, 0.5f, 0.07f);
        gun.Of(Surfaces.Gunmetal).Shell(
            [new(-0.45f, -0.19f), new(0.2f, -0.2f), new(1.2f, -0.1f), new(1.36f, -0.035f), new(-0.6f, -0.035f)], 0.27f, -0.5f, 0.07f);
        gun.Of(Surfaces.Dark).Box(0, 0, -0.2f, 0.42f, 0.1f, 0.7f, 0);
        gun.Of(Core).Box(0, 0, 0.7f, 0.17f, 0.05f, 1.1f, 0);
        gun.Of(Surfaces.Trim).Chevrons(upper.Deck(0.1f, 1.1f).Middle(0.8f), 3);
        foreach (float z in Forms.Steps(-0.5f, -0.08f, 5))
            gun.Of(Surfaces.Copper).Taper(0, 0.17f, z, 0.6f, 0.28f, 0.03f, 0.36f, 0.03f, -0.06f, 0);
    }
}
