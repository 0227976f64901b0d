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
            Children =
            [
                HangarLight.Create(),

                // The spotlight is the sun, and has to shine through the roof.
                new StaticBatchingVolume(baked)
                    .Add(Hall, new Material(), Shadow.None)
                    .Add(Furniture, sparePaint, Shadow.Still)
                    .Add(Floor, new Material(Shading.Ground) { Texture = baked.Texture(Floor) }, Shadow.None),
                Beam(),
            ],
        };
    }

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
