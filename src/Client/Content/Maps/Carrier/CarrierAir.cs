using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>The ship's effects: smoke from the large wreck, sunbeams in the hangar, rust behind wheels, and sea spray.</summary>
internal static class CarrierAir
{
    public static SceneObject WreckSmoke()
    {
        var at = CarrierPlan.Map.Props.First(placed => placed.Prop is RadarPlane).At;
        var smoke = Smoke(0, size: 3.6f, speed: 2, life: 6, new Colour(0x5a4c3e).Fade(0.55f)).Steadily(4);
        smoke.Acceleration = new(-2.5f, 8, 1.2f);
        return new SceneObject("Smoke") { At = new(at.X, 4.2f, at.Z + 4), Components = [smoke] };
    }

    /// <summary>Narrow sheets of light from the gratings and from the well's sunward edges, for <see cref="Shading.Air"/>.</summary>
    public static MeshData Sunbeams()
    {
        var mesh = new MeshData();
        foreach (var grating in Ship.Gratings)
        {
            for (float x = grating.Port + 1; x < grating.Starboard; x += 3)
                Beam(mesh, new(x - 0.8f, Ship.Ceiling, grating.Z - 1), new(x + 0.8f, Ship.Ceiling, grating.Z + 1));
        }
        for (float way = -10; way < 9; way += 7)
        {
            Beam(mesh, new(Ship.Well.Port + 1.5f, Ship.Girders, way), new(Ship.Well.Port + 1.5f, Ship.Girders, way + 3.4f));
            Beam(mesh, new(way, Ship.Girders, Ship.Well.Aft + 1.5f), new(way + 3.4f, Ship.Girders, Ship.Well.Aft + 1.5f));
        }
        return mesh;
    }

    [Catalogue]
    private static void AddEffects(ResourceStore store) => MapEffects.Add(
        store, SceneType.Carrier, dust: new Colour(0xb9b4ac).Fade(0.7f), clods: new Colour(0x6a4028),
        weather: () => [MapEffects.Motes(new Colour(0xf0f8ff).Fade(0.6f), wind: new(2.6f, -0.1f, -1.2f), rate: 22, size: 0.07f)]);

    // Brightest at the middle of its upper edge.
    private static void Beam(MeshData mesh, Vector3 from, Vector3 to)
    {
        var light = new Surface(0xffe6b8, Gloss: 0, Glow: 0.11f);
        var towardsSun = Looks.Carrier.Light.TowardsSun;
        var down = towardsSun * ((Ship.HangarFloor - from.Y) / towardsSun.Y);
        Vector3[] rim = [from, to, to + down, from + down];
        int middle = mesh.Vertices.Count;
        mesh.Vertices.Add(new Vertex((from + to) / 2 + down * 0.12f, Vector3.Zero, Vector2.Zero, light, Light: 0.3f));
        mesh.Vertices.AddRange(rim.Select(corner => new Vertex(corner, Vector3.Zero, Vector2.Zero, light, Light: 0)));
        for (int i = 0; i < rim.Length; i++)
            mesh.Indices.AddRange([middle, middle + 1 + i, middle + 1 + (i + 1) % rim.Length]);
    }
}
