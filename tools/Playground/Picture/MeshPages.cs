/*
 * Fills a world with sample models for two pages, one on materials and levels of detail, the other
 * on render targets and instancing. Each page method only sets the scene up; what moves afterwards
 * is driven by EveryFrame components that hold on to the materials or objects they change. On the
 * second page, layers decide which camera sees which crawler, and the portrait has to be staged
 * before it is drawn and drawn before it is read back.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Render;
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Playground.Picture;

/// <summary>The pages of meshes, materials, render targets and instances.</summary>
internal static class MeshPages
{
    private const int PortraitLayer = 30;

    [Page("meshes", "Front: running tracks, a wreck, half seen, dissolving, a shield. Back: the levels of detail. Drag to look around.")]
    private static void Meshes(World world)
    {
        world.Add(Samples.Yard());
        world.Add(Orbit.Camera(new(0, 4.6f, -11.5f), new(0, 0.6f, 1.5f), fieldOfView: 48));

        Material running = Samples.Paint(), dissolving = Samples.Paint();
        Material[] materials = [running, Material.Burnt(), Samples.Paint().Set("_Transparency", 0.45f), dissolving, Samples.Paint()];
        // Five crawlers stand 3.3 apart, centred on x = 0: the first at -6.6, the last at 6.6,
        // where the shield is put round it.
        for (int i = 0; i < materials.Length; i++)
            world.Add(Samples.Crawler(materials[i], new Vector3(i * 3.3f - 6.6f, 0, 0)));
        // These two materials have variables of their own because they change while the page runs.
        // The dissolve level starts at 0.3, reaches 1 after 2.8 seconds and then goes back down.
        world.Add(new EveryFrame((_, seconds) =>
        {
            running.Set("_LeftTrackOffset", seconds * 3).Set("_RightTrackOffset", -seconds);
            dissolving.Set("_DissLevel", MathX.PingPong(0.3f + seconds / 4, 1));
        }));

        var shield = new MeshRenderer(Samples.Ball(1.9f), new Material(Shading.Shell).Set("_Color", new Colour(0x35c8ff)));
        world.Add(new SceneObject("Shield") { At = new(6.6f, 0.6f, 0), Components = [shield] });

        // The index of a level gives its place in the back row: -6, -2, 2 and 6.
        foreach (var (level, mesh) in Samples.CrawlerLevels().Index())
        {
            var paint = Material.Painted(new Colour(0x2b566f), new Colour(0xd8d2c2), new Colour(0xff4a2a));
            var shown = world.Add(new MeshRenderer(new Mesh(mesh), paint));
            shown.Transform.SetPositionAndRotation(new(level * 4 - 6, 0, 6), Quaternion.Yaw(150));
        }
    }

    [Page("targets", "1,000 stones as instances. Left: a second camera. Middle: a portrait, drawn once. Right: its pixels, read back.")]
    private static void Targets(World world)
    {
        world.Add(Samples.Yard());
        world.Add(Stones());
        world.Add(Samples.Crawler(Samples.Paint(), Vector3.Zero)).AddComponent(new EveryFrame(static (own, seconds) =>
            own.Rotation = Quaternion.Yaw(215 + seconds * 20)));
        // The mask has all bits set but that of the portrait layer. Two crawlers stand at the
        // origin, and without the mask this camera would show them inside each other.
        world.Add(Orbit.Camera(new(0, 3.5f, -9), Vector3.Zero)).Get<Camera>()!.Layers = ~(1 << PortraitLayer);

        var above = new Camera { Target = new RenderTarget(400, 400), Layers = ~(1 << PortraitLayer) };
        world.Add(new SceneObject("Above") { At = new(0, 14, 0), Turned = new(90, 0, 0), Components = [above] });
        Lenses.ForBattle(above);

        var rust = Material.Painted(new Colour(0xb4452a), new Colour(0xcfc4ab), Colour.White);
        world.Add(Samples.Crawler(rust, Vector3.Zero)).Layer = PortraitLayer;
        var portrait = new Camera { Target = new RenderTarget(400, 400), Layers = 1 << PortraitLayer };
        world.Add(new SceneObject("Portrait") { At = new(0, 2, -3), Turned = new(24, 0, 0), Components = [portrait] });
        // Disabled, the camera takes no part in the regular drawing, so its picture stays as the
        // one call of Draw leaves it. The crawler and the camera's position must be in place by
        // then.
        Lenses.ForPreviews(portrait).IsEnabled = false;
        portrait.Draw();

        // ReadPixels has to follow Draw, or there would be no portrait to read. The first two
        // entries are the targets' own textures, so the left picture goes on changing with its
        // camera.
        Texture[] pictures = [above.Target.Texture, portrait.Target.Texture, portrait.Target.ReadPixels()];
        world.Add(new Canvas
        {
            Children = [.. pictures.Select((picture, i) => Framed(picture, left: 280 + i * 480))],
        });
    }

    /// <summary>
    /// The image is returned as the scene object that carries it, by a conversion. With lefts of
    /// 280, 760 and 1240 the three pictures leave equal margins on a canvas 1920 wide.
    /// </summary>
    private static SceneObject Framed(Texture picture, float left) =>
        new RawImage(picture) { Box = { Left = left, Bottom = 40, Width = 400, Height = 400 } };

    private static InstancedRenderer Stones()
    {
        var builder = new MeshBuilder { Surface = Surfaces.Rock };
        builder.Taper(0, 0.1f, 0, 0.5f, 0.3f, 0.4f, 0.25f, 0.2f, bevel: 0);
        var stones = new InstancedRenderer { InstancingGroup = "Stones", Mesh = new Mesh(builder.Mesh) };
        // Starting at 20 keeps the middle free for the crawler: the innermost stone lies 0.6 *
        // √20, about 2.7, from the centre, and the last about 19.2.
        for (int i = 20; i < 1020; i++)
        {
            // Like the seeds of a sunflower.
            var marker = stones.SceneObject.AddChild(new RenderInstance { InstancingGroup = "Stones" }).Transform;
            // The rotation comes first because the next line walks along the marker's Forward. The
            // square root of the index spaces the stones evenly over the area instead of crowding
            // them at the centre.
            marker.Rotation = Quaternion.Yaw(i * 137.5f);
            marker.Position = marker.Forward * MathF.Sqrt(i) * 0.6f;
            marker.LocalScale = new Vector3(0.5f + Noise.Hash(i, 0));
        }

        // Gathering comes after the loop, when the thousand markers have become children.
        stones.OnGatherInstances();
        return stones;
    }
}
