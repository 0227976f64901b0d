/*
 * Lists the wheeled suspensions and draws the tread and hub of each. WheelSet.BuildWheel lathes
 * the bare tyre first, then calls the entry's method with the y axis as axle and half the tyre's
 * width as the height of the outer face. The methods stack pieces from WheelParts at heights
 * relative to that face, so a change of width moves them along. The builder's current surface
 * carries over from one call to the next, and Dish restores the rim's surface after its floor, so
 * the order of calls decides the colours.
 */
using Brakmoor.Engine.Modelling;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content;

/// <summary>The suspensions with wheels.</summary>
public static class WheelSets
{
    /// <summary>
    /// A set's Rim has to agree with the radius its method gives to Dish, or a gap or overlap
    /// appears between rubber and rim. Coils also chooses the axle: with a colour it has arms and
    /// springs, without one a beam on leaf springs. RearWidth multiplies Width, so 0.36 becomes
    /// 0.576 at the rear.
    /// </summary>
    public static readonly IReadOnlyList<WheelSet> All =
    [
        new("suspension_4x4_granny", MilkRound) { Rim = 0.22f },
        new("suspension_4x4_rusty", OldIron) { Rim = 0.3f, Size = 1.04f },
        new("suspension_4x4_hillwalker", SheepTrack) { Rim = 0.29f, Width = 0.32f, Size = 1.14f, Coils = 0x5f8a3a },
        new("suspension_4x4_star", HarvestStar) { Rim = 0.35f, Width = 0.38f, Size = 1.12f, FarTyre = Surfaces.Gunmetal },
        new("suspension_4x4_buggy", DitchHopper) { Rim = 0.22f, Width = 0.44f, Size = 1.12f, Offset = 0.08f, Coils = 0xe0661c },
        new("suspension_4x4_jdm", NightRunner) { Rim = 0.35f, Width = 0.48f, Offset = 0.05f, Coils = 0x8a4fd0 },
        new("suspension_4x4_muscle", LongStride)
        {
            Rim = 0.27f, Width = 0.36f, RearWidth = 1.6f, Size = 1.08f, Offset = 0.06f, Coils = 0xc8321e,
        },
        new("suspension_4x4_retro", SundayBest) { Rim = 0.25f, Width = 0.34f, Size = 1.06f },
        new("suspension_4x4_sprinter", HaresFoot) { Rim = 0.33f, Width = 0.42f, Size = 1.08f, Offset = 0.05f, Coils = 0xe8c21c },
        new("suspension_6x6_outlander", PeatHauler) { Kind = SuspensionType.suspension_6x6, Width = 0.48f },
        new("suspension_6x6_warrior", SixBoots)
        {
            Kind = SuspensionType.suspension_6x6, Rim = 0.29f, Width = 0.46f, Size = 1.12f, Coils = 0xb98b43, FarTyre = Surfaces.Gunmetal,
        },
    ];

    // Balloon tyres on cream discs with a domed cap.
    private static void MilkRound(MeshBuilder wheel, float face)
    {
        wheel.Of(Surfaces.Rubber).Lugs(face, 16, 0.72f, 8);
        wheel.Of(Fittings.Enamel(0xe6dcc0)).Dish(face, 0.22f, 0.05f);
        // The dish is 0.05 deep, so cap and nuts start on its floor at face - 0.05. The cap is
        // 0.09 high and thus stands 0.04 proud of the face.
        wheel.Of(Fittings.Chrome).Cap(face - 0.05f, 0.11f, 0.09f);
        wheel.Nuts(face - 0.05f, 0.14f, 5);
    }

    // Rusted discs with holes, and chains over bald tyres.
    private static void OldIron(MeshBuilder wheel, float face)
    {
        wheel.Bands(face, 1);
        wheel.Of(Fittings.Enamel(0xb8642c)).Dish(face, 0.3f, 0.035f);
        wheel.Of(Surfaces.TinRoof).Cap(face - 0.035f, 0.08f, 0.08f);
        // The holes are thin dark discs laid on the floor, not cuts. They reach from 0.115 to
        // 0.215, between the cap at 0.08 and the edge of the floor at 0.25.
        wheel.Around(Axis.Y, 5, () => wheel.Of(Surfaces.Dark).Drum(Axis.Y, 0, face - 0.035f, 0.165f, 0.05f, 0.012f, 0));
        wheel.Of(Fittings.Chrome).Hoop(0, face, 0, 0.33f, 0.014f, 10);
        // Each chain starts on the hoop of radius 0.33, crosses the tread and ends on the inner
        // wall, a little further round so that it lies askew. It is still chrome from the hoop.
        Vector3[] chain = [new(0.33f, face, 0), new(0.44f, face - 0.05f, 0), new(0.43f, 0.05f - face, 0.1f), new(0.33f, -face, 0.08f)];
        wheel.Around(Axis.Y, 10, () => wheel.Bar(0.027f, 4, chain));
    }

    // A tractor's arrows around a yellow dish.
    private static void SheepTrack(MeshBuilder wheel, float face)
    {
        wheel.Of(Surfaces.Rubber).Lugs(face, 13, 0.36f, 34);
        wheel.Of(Fittings.Enamel(0xecc22c)).Dish(face, 0.29f, 0.07f);
        wheel.Of(Fittings.Enamel(0x4f7a34)).Cap(face - 0.07f, 0.1f, 0.11f);
        wheel.Nuts(face - 0.07f, 0.15f, 8);
    }

    // A red star in an iron hoop with cleats.
    private static void HarvestStar(MeshBuilder wheel, float face)
    {
        wheel.Of(Surfaces.Steel).Lugs(face, 14, 0.3f, 22);
        wheel.Of(Fittings.Enamel(0xd8cba8)).Dish(face, 0.35f, 0.1f, Surfaces.Dark);
        // Wide at the hub and narrow at the rim, the spokes merge into a star whose tips end in
        // the rim. From afar they become one disc: 6 * 0.215 / (tau * 0.32) is a share of 0.64,
        // which gives a radius of 0.256.
        wheel.Of(Fittings.Enamel(0xc23a22)).Spokes(face, 0.32f, 6, 0.19f, 0.025f);
        // Starts 0.005 below the front of the spokes, so that no gap shows under it.
        wheel.Of(Surfaces.Brass).Cap(face - 0.01f, 0.07f, 0.05f);
    }

    // Fat knobs, and an orange ring that clamps the tyre.
    private static void DitchHopper(MeshBuilder wheel, float face)
    {
        wheel.Of(Surfaces.Rubber).Lugs(face, 12, 0.55f, -14);
        wheel.Of(Fittings.Enamel(0xe0661c)).Dish(face, 0.22f, 0.1f, Surfaces.Dark);
        // Still the orange of the dish. It spans the joint at 0.22 and lies 0.002 above the lip of
        // the rim, which rises to face + 0.012.
        wheel.Ring(face + 0.014f, 0.19f, 0.26f);
        wheel.Of(Surfaces.Gunmetal).Spokes(face - 0.02f, 0.2f, 6, 0.06f, 0.06f);
        // The radius is the middle of the ring, between 0.19 and 0.26.
        wheel.Nuts(face + 0.014f, 0.225f, 10);
    }

    // A strip of rubber on a deep violet rim, whose floor glows behind many golden spokes.
    private static void NightRunner(MeshBuilder wheel, float face)
    {
        wheel.Bands(face, 3);
        // The floor takes its own glow through the last argument; the rim stays plain violet.
        wheel.Of(Fittings.Enamel(0x8a4fd0)).Dish(face, 0.35f, 0.1f, GunParts.Glow(0x7a30e0) with { Glow = 0.12f });
        wheel.Of(Fittings.Enamel(0xd0a040)).Spokes(face - 0.02f, 0.31f, 10, 0.03f, 0.055f);
        wheel.Of(Fittings.Enamel(0x8a4fd0)).Cap(face - 0.03f, 0.07f, 0.05f);
    }

    // Slicks with white lettering on five plain spokes.
    private static void LongStride(MeshBuilder wheel, float face)
    {
        wheel.Bands(face, 1);
        wheel.Of(Fittings.Chrome).Dish(face, 0.27f, 0.1f, Surfaces.Dark);
        wheel.Spokes(face, 0.25f, 5, 0.11f, 0.07f);
        wheel.Of(Fittings.Enamel(0xc8321e)).Cap(face - 0.01f, 0.06f, 0.04f);
        // Drawn twice, on opposite sides of the tyre's wall, outside the rim at 0.27.
        wheel.Around(Axis.Y, 2, () => wheel.Lettering(Patch.Deck(0, face - 0.008f, 0.32f, 0.3f, 0.09f), "MOOR", Facings.Chalk));
    }

    // White walls, and wires over a red drum.
    private static void SundayBest(MeshBuilder wheel, float face)
    {
        wheel.Bands(face, 4);
        // Comes before the dish, whose chrome must remain current for the wires and the cap.
        wheel.Of(Facings.Chalk).Ring(face + 0.004f, 0.25f, 0.35f);
        wheel.Of(Fittings.Chrome).Dish(face, 0.25f, 0.08f, Fittings.Enamel(0x8e2420));
        wheel.Spokes(face, 0.23f, 12, 0.012f, 0.012f, twist: 0.05f);
        wheel.Cap(face - 0.02f, 0.08f, 0.09f);
    }

    // A white turbine inside a ring of light.
    private static void HaresFoot(MeshBuilder wheel, float face)
    {
        wheel.Of(Surfaces.Rubber).Lugs(face, 18, 0.7f, 30);
        wheel.Of(Fittings.Enamel(0xe8e6e0)).Dish(face, 0.33f, 0.08f, Surfaces.Dark);
        // The twist moves the outer end 0.09 sideways while the spoke widens from 0.05 to 0.13,
        // which makes a blade of it.
        wheel.Spokes(face, 0.27f, 7, 0.05f, 0.13f, twist: 0.09f);
        wheel.Of(Surfaces.TeamLight with { Glow = 0.3f }).Ring(face + 0.014f, 0.29f, 0.315f);
        wheel.Of(Fittings.Enamel(0xe8c21c)).Cap(face - 0.01f, 0.08f, 0.07f);
    }

    // A lorry's blocks, and a hub that stands out of its dish.
    private static void PeatHauler(MeshBuilder wheel, float face)
    {
        wheel.Of(Surfaces.Rubber).Lugs(face, 13, 0.62f, 0);
        wheel.Of(Fittings.Enamel(0x5f9c9a)).Dish(face, 0.25f, 0.07f);
        wheel.Of(Facings.Chalk).Ring(face + 0.014f, 0.22f, 0.265f);
        // The floor is 0.07 deep and the hub 0.13 high, so it ends 0.06 outside the face.
        wheel.Of(Surfaces.Gunmetal).Cap(face - 0.07f, 0.11f, 0.13f);
        wheel.Nuts(face - 0.07f, 0.16f, 8);
    }

    // Steel soles, and a shield with a spike over the hub.
    private static void SixBoots(MeshBuilder wheel, float face)
    {
        wheel.Of(Surfaces.Gunmetal).Lugs(face, 9, 0.7f, 10);
        // Takes the place of a dish. Its edge at 0.31 overlaps the rim at 0.29, so the joint is
        // hidden.
        wheel.Of(Surfaces.Main).Lathe(
            [new(0.31f, face - 0.03f), new(0.3f, face + 0.02f), new(0.12f, face + 0.07f), new(0, face + 0.07f)], 0.012f, 12);
        wheel.Of(Surfaces.Brass).Spike(new(0, face + 0.06f, 0), new(0, face + 0.19f, 0), 0.085f);
        // At this radius the shield's slope is at about face + 0.038, so the nuts sit slightly
        // sunk in it.
        wheel.Nuts(face + 0.035f, 0.235f, 6);
    }
}
