/*
 * Makes a rusty drum with glowing coals as a single chunk that looks the same for any seed. The
 * flames are an attachment and not part of the mesh, so they exist only with the intact prop.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>An oil drum with a fire in it.</summary>
public sealed record Brazier : Breakable
{
    private const float Height = 1.05f;

    /// <summary>
    /// Half of the usual loss, as it is a light thing to hit.
    /// </summary>
    public override float SpeedResistance => 0.1f;

    public override string Effect => BreakEffects.Metal;

    public override IEnumerable<MeshData> Chunks(int seed) => [Chunk(Drum)];

    public override IEnumerable<SceneObject> Attachments()
    {
        var flames = Sprays.Flames(0, size: 0.8f, speed: 3.4f, life: 0.6f, angle: 12).Steadily(24);
        flames.SizeOverLife = Curve.Linear((0, 0.85f), (0.2f, 1), (1, 0.25f));   // Narrows to a tip, or the fire would be a ball.
        return [new SceneObject("Fire") { At = new(0, Height + 0.1f, 0), Turned = Sprays.Upwards, Components = [flames] }];
    }

    private static void Drum(MeshBuilder builder)
    {
        builder.Surface = Surfaces.Rust.Tint(0x4a382e);
        builder.Drum(Axis.Y, 0, Height / 2, 0, 0.4f, Height, bevel: 0, sides: 8);
        builder.Surface = Surfaces.Ember with { Colour = 0xffb070, Glow = 0.8f };
        builder.Lathe([new(0.34f, Height), new(0, Height + 0.14f)], 0, 6);
        for (int vent = 0; vent < 6; vent++)
        {
            // The vents sit 0.01 outside the drum's radius of 0.4, or they would sink into its
            // wall. They alternate between heights of 0.4 and 0.65.
            using (builder.At(0, 0, 0, yaw: vent * 60))
                builder.Panel(0, 0.4f + vent % 2 * 0.25f, 0.41f, 0.07f, 0.16f);
        }
    }
}
