/*
 * Builds six rocket launchers as meshes and lists them in All with slot, effect and drawing
 * method. Most draw a tube or case first and then set a Warhead at the z where it ends, so the two
 * numbers must change together; Sparrowhawk shows whole rockets and Buzzard shapes its own. Around
 * and Both repeat a part, while At moves or turns the frame until its using block ends.
 */
using Brakmoor.Engine.Modelling;
using static MorvelLib.SharedLogic.Modules.WeaponSlotType;

namespace Brakmoor.Client.Content;

/// <summary>Weapons that fire rockets: as many coloured noses show as they hold.</summary>
internal static class RocketRacks
{
    private static readonly Surface Red = Fittings.Enamel(0xc8321e), Yellow = Fittings.Enamel(0xe8b21c), White = Fittings.Enamel(0xdedad0);

    public static readonly WeaponModel[] All =
    [
        new("weapon_tomahawk", Light, WeaponEffects.Rocket, Merlin),
        new("weapon_phoenix", Light, WeaponEffects.Rocket, Sparrowhawk),
        new("weapon_vulture", Medium, WeaponEffects.Rocket, Hobby),
        new("weapon_hurricane", Medium, WeaponEffects.Rocket, Harrier),
        new("weapon_typhoon", Heavy, WeaponEffects.Rocket, Buzzard),
        new("weapon_thunder", Heavy, WeaponEffects.Rocket, Raven),
    ];

    // Three drainpipes strapped together.
    private static void Merlin(MeshBuilder gun)
    {
        // Tubes of radius 0.11 at 0.13 from the bore have centres about 0.225 apart, so they
        // almost touch.
        gun.Around(Axis.Z, 3, () =>
        {
            gun.Of(Surfaces.Main).Barrel(0, 0.13f, -0.42f, 0.5f, 0.11f);
            gun.Of(Surfaces.Trim).Rings(-0.22f, 0.4f, 2, 0.122f, 0.09f, y: 0.13f);
            // Warhead's dark disc has radius 0.078 * 1.2 = 0.094, which leaves a rim of the tube
            // visible around it.
            gun.Warhead(0, 0.13f, 0.5f, 0.078f, Red);
            // Flare opens forwards, so the frame is turned round to make an exhaust. It then runs
            // from z -0.4 to -0.56 and overlaps the tube's end at -0.42.
            using (gun.At(0, 0, 0, yaw: 180))
                gun.Of(Surfaces.Gunmetal).Flare(0, 0.13f, 0.4f, 0.56f, 0.06f, 0.1f);
        });
    }

    // Five slim rockets, bare on a wing.
    private static void Sparrowhawk(MeshBuilder gun)
    {
        Vector2[] wing = [new(-0.32f, -0.42f), new(0, -0.24f), new(0.32f, -0.42f), new(0.32f, -0.06f), new(0, 0.42f), new(-0.32f, -0.06f)];
        gun.Of(Surfaces.Main).Extrude(Axis.Y, wing, -0.1f, -0.04f, 0.015f);
        gun.Both(_ => gun.Of(Surfaces.Trim).Fin(0.31f, 0.33f, new(-0.42f, -0.1f), new(-0.06f, -0.1f), new(-0.36f, 0.2f), new(-0.52f, 0.2f)));
        foreach (float x in Forms.Steps(-0.24f, 0.24f, 5))
        {
            // Taken from both ends, so the rockets keep their length and only slide back: by 0 in
            // the middle, then 0.132 and 0.264.
            float setBack = MathF.Abs(x) * 1.1f;
            // Radius 0.046 at y 0.005 puts the underside at -0.041, just touching the top of the
            // wing at -0.04.
            gun.Of(White).Rocket(x, 0.005f, -0.3f - setBack, 0.85f - setBack, 0.046f, Fittings.Enamel(0xe0661c));
        }
    }

    // A round pod of four with a pointed tail.
    private static void Hobby(MeshBuilder gun)
    {
        gun.Of(Surfaces.Main).Spindle(0, 0, new(0, -0.62f), new(0.13f, -0.6f), new(0.22f, -0.3f), new(0.22f, 0.42f));
        // The pod before it is left open at z 0.42. This collar wraps that edge and closes at
        // radius 0, giving the flat face at z 0.56 that carries the noses.
        gun.Of(Surfaces.Trim).Spindle(0, 0, new(0.22f, 0.3f), new(0.235f, 0.3f), new(0.235f, 0.5f), new(0.2f, 0.56f), new(0, 0.56f));
        gun.Of(Surfaces.Gunmetal).Rings(-0.25f, 0.08f, 2, 0.228f);
        gun.Around(Axis.Z, 4, () => gun.Warhead(0, 0.115f, 0.56f, 0.064f, Yellow), start: 45);
        gun.Of(Surfaces.Trim).Fin(-0.015f, 0.015f, new(-0.55f, 0.12f), new(-0.1f, 0.2f), new(-0.45f, 0.36f), new(-0.62f, 0.36f));
        gun.Scope(0, 0.2f, 0.2f, 0.24f);
    }

    // Six tubes in a case with cut corners.
    private static void Harrier(MeshBuilder gun)
    {
        // Three cases share the centre y 0.04, each wider and shorter than the last, so the inner
        // ones show at both ends as steps.
        gun.Of(Surfaces.Dark).Case(0.04f, 0.29f, 0.22f, -0.48f, 0.52f);
        gun.Of(Surfaces.Main).Case(0.04f, 0.315f, 0.245f, -0.38f, 0.34f);
        gun.Of(Surfaces.Trim).Case(0.04f, 0.33f, 0.26f, 0.1f, 0.22f);
        // The y of 0.285 is the top of the middle case, 0.04 + 0.245, and must follow it.
        gun.Hazard(Patch.Deck(0, 0.285f, -0.26f, 0.42f, 0.14f));
        // Three columns by two rows give six tubes. The rows lie 0.095 below and above the case's
        // centre, and the columns are 0.17 apart for tubes 0.16 wide.
        foreach (var tube in from x in Forms.Steps(-0.17f, 0.17f, 3) from y in Forms.Steps(-0.055f, 0.135f, 2) select new Vector2(x, y))
        {
            gun.Of(Surfaces.Gunmetal).Barrel(tube.X, tube.Y, -0.54f, 0.58f, 0.08f);
            gun.Warhead(tube.X, tube.Y, 0.58f, 0.055f, Red);
        }
    }

    // Two milk churns with fins.
    private static void Buzzard(MeshBuilder gun)
    {
        gun.Of(Surfaces.Main).Box(0, -0.16f, 0, 0.56f, 0.08f, 0.8f);
        gun.Fin(-0.025f, 0.025f, new(-0.5f, -0.14f), new(0.4f, -0.14f), new(0.1f, 0.26f), new(-0.4f, 0.26f));
        gun.Both(_ =>
        {
            gun.Of(Surfaces.Steel).Spindle(
                0.175f, 0.03f, new(0, -0.62f), new(0.08f, -0.62f), new(0.07f, -0.45f), new(0.15f, -0.3f), new(0.15f, 0.42f));
            gun.Of(Red).Spindle(0.175f, 0.03f, new(0.15f, 0.42f), new(0.13f, 0.56f), new(0.06f, 0.68f), new(0.075f, 0.74f), new(0, 0.76f));
            gun.Of(Surfaces.Trim).Rings(-0.2f, 0.3f, 2, 0.157f, 0.08f, 0.175f, 0.03f);
            // Moves the origin to the rocket's own axis, since Around would otherwise turn the
            // fins about the bore. Starting at 45 degrees keeps their tips, 0.2 out, at x 0.034 or
            // more, clear of the middle fin.
            using (gun.At(0.175f, 0.03f, 0))
                gun.Around(Axis.Z, 4, () =>
                    gun.Of(Red).Fin(-0.01f, 0.01f, new(-0.66f, 0.07f), new(-0.32f, 0.1f), new(-0.5f, 0.2f), new(-0.66f, 0.2f)), 45);
        });
    }

    // Six cells under a beak, between folded black wings.
    private static void Raven(MeshBuilder gun)
    {
        var body = gun.Of(Surfaces.Main).Shell([new(-0.55f, -0.2f), new(0.42f, -0.2f), new(0.42f, 0.3f), new(-0.4f, 0.34f)], 0.24f);
        gun.Louvres(body.Back(-0.12f, 0.26f).Middle(0.8f), 4, Surfaces.Copper);
        gun.Of(Surfaces.Trim).Shell(
            [new(-0.1f, 0.3f), new(0.55f, 0.3f), new(0.86f, 0.18f), new(0.6f, 0.38f), new(0, 0.4f)], 0.26f, taper: 0.22f);
        gun.Both(_ =>
        {
            // Three rows on two sides make the six cells. The same y shapes the wing feathers:
            // from the lowest to the highest their tips move back from z -0.69 to -1.01, and their
            // outer faces from x 0.289 to 0.321.
            foreach (float y in Forms.Steps(-0.11f, 0.21f, 3))
            {
                gun.Warhead(0.11f, y, 0.42f, 0.062f, GunParts.Glow(0xb060ff));
                gun.Of(Surfaces.Dark).Fin(
                    0.24f, 0.3f + y * 0.1f, new(0.36f, y - 0.07f),
                    new(0.3f, y + 0.08f), new(-0.8f - y, y + 0.18f), new(-0.5f - y, y - 0.03f));
            }
        });
    }
}
