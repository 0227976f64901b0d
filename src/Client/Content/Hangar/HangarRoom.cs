using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The workshop where vehicles are shown: a turntable at the origin under a warm spotlight, the door at +z.</summary>
public static class HangarRoom
{
    public const string Path = "Prefabs/Scenery/Hangar";

    private const string Hall = "Hall", Furniture = "Furniture", Floor = "Floor";
    private const float ShadeReach = 2.6f;

    private static readonly Vector3 Spotlight = new(-5.2f, 8, -4.4f);

    [Template(Path, IsHeavy = true)]
    public static SceneObject Create()
    {
        var baked = BakeCache.Shared.Get(Path, Bake);
        var sparePaint = Material.Painted(new Colour(Livery.Primer.Main), new Colour(Livery.Primer.Trim), new Colour(0x35c8ff));
        return new SceneObject
        {
            Components =
            [
                new SceneLight
                {
                    Look = Looks.Hangar,
                    IsIndoors = true,
                    HasMirrorFloor = true,
                    StillShadowReach = 15,
                    MovingShadowReach = 5.5f,
                },
            ],
            Children =
            [
                // The spotlight is the sun, and has to shine through the roof.
                baked.Show(Hall, new Material(), Shadow.None),
                baked.Show(Furniture, sparePaint, Shadow.Still),
                baked.Show(Floor, new Material(Shading.Ground) { Texture = baked.Texture(Floor) }, Shadow.None),
                Beam(),
                Lamp(new(7.5f, 5, 7.5f), reach: 13, new(0.94f, 1.45f, 2.13f)),
                Lamp(new(6.2f, 3.4f, -5), reach: 12, new(0.75f, 1.14f, 1.73f)),
                Lamp(new(0, 6.8f, 9), reach: 13, new(0.7f, 1.12f, 1.68f)),
                Lamp(new(-8.5f, 4.6f, 7.5f), reach: 12, new(2.47f, 1.37f, 0.65f)),
            ],
        };
    }

    private static SceneObject Lamp(Vector3 at, float reach, Vector3 light) =>
        new("Lamp") { At = at, Components = [new Lamp { Reach = reach, Light = light }] };

    private static SceneObject Beam()
    {
        var warm = new Material(Shading.Air).Set(MaterialProperty.Colour, new Colour(0xffdca7));
        return new SceneObject("Beam")
        {
            At = Spotlight,
            Turned = Quaternion.LookRotation(-Spotlight).EulerAngles(),
            Components = [new MeshRenderer(LightShapes.Cone(Spotlight.Length(), startRadius: 0.35f, endRadius: 4.6f), warm)],
        };
    }

    private static Baked Bake()
    {
        // The walls are ten metres away and drawn twice: small bevels there would make up most of the room's triangles.
        var hall = new HangarHall(new MeshBuilder { Smallest = 0.04f }).Build();
        var furniture = new HangarFurniture(new MeshBuilder { Smallest = 0.025f }).Build();
        hall.Split(3);
        var shade = new Occlusion(hall, furniture);
        shade.Bake(hall, ShadeReach, darkest: 0.2f);
        shade.Bake(furniture, ShadeReach, darkest: 0.2f);
        return new Baked()
            .Add(Hall, new Mesh(hall))
            .Add(Furniture, new Mesh(furniture))
            .Add(Floor, new Mesh(HangarFloor.Shape()))
            .Add(Floor, new HangarFloor(shade).Paint());
    }
}
