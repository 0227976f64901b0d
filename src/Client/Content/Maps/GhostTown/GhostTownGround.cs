using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The town's floor: painted earth, and streets of setts from a repeating texture that fade into that earth.</summary>
internal sealed class GhostTownGround : GroundPaint
{
    private const float Half = 80, Step = 2, SettsTile = 13;
    private const int Cells = 400;

    private readonly CoarseField _openSky, _lane, _yard, _wall, _paved;

    public GhostTownGround(Occlusion scenery) : base(Half)
    {
        _openSky = OpenSky(scenery, Cells, (_, _) => 0.15f);
        _lane = new(Half, Cells, Land.RoadDistance);
        _yard = new(Half, Cells, Land.Yard);
        _wall = new(Half, Cells, (x, z) => MathF.Min(Land.FlatDistance(x, z), MathF.Abs(Land.Outside(x, z))));
        _paved = new(Half, Cells, Paved);
    }

    private static Land Land => GhostTownPlan.Map.Land;

    /// <summary>Rounded blocks in rows, with silt in the hollows. Alpha is wetness.</summary>
    public static Texture Setts() => Texture.Paint(1024, repeats: true, colour: (u, v) =>
    {
        const int columns = 26, rows = 38;
        float across = v * rows + (Noise.Value(u * 5, v * 5, period: 5, seed: 2) - 0.5f) * 0.9f + rows;
        int row = (int)across % rows;
        float along = u * columns + Noise.Hash(row, 1) * 3;
        int column = (int)along % columns;
        var inside = Vector2.Abs(new Vector2(along % 1, across % 1) * 2 - Vector2.One);
        float dome = 1 - MathX.SmoothStep(0.35f, 1.1f, MathF.Pow(inside.X, 6) + MathF.Pow(inside.Y, 4));
        float silt = Noise.Cloud(u * 4, v * 4, octaves: 4, period: 4, seed: 7);
        float water = Noise.Cloud(u * 3, v * 3, octaves: 3, period: 3, seed: 19);
        bool isMissing = Noise.Hash(column, row, 4) < 0.025f;
        dome *= isMissing ? 0 : MathX.SmoothStep(0.76f, 0.7f, silt + (1 - dome) * 0.2f + Noise.Hash(column, row, 5) * 0.08f);

        var stone = Rgb.Mix(Rgb.ToVector(0x7c7e80), 0x888074, Noise.Hash(column, row, 2)) * (0.76f + Noise.Hash(column, row, 3) * 0.36f);
        var joint = Rgb.Mix(Rgb.ToVector(0x40423a), 0x5e5c44, MathX.SmoothStep(0.5f, 0.72f, silt));
        return new Vector4(Vector3.Lerp(joint, stone, dome), MathX.SmoothStep(0.54f, 0.72f, water + (1 - dome) * 0.07f) * 0.95f);
    });

    /// <summary>The slopes around the town: fields of rough grass between stone walls. Patches would look like evening clouds.</summary>
    public static Texture Moor() => Texture.Paint(1024, (u, v) =>
    {
        float x = (u * 2 - 1) * GhostTownOutskirts.Reach, z = (v * 2 - 1) * GhostTownOutskirts.Reach;
        float rough = Noise.Cloud(x * 0.2f, z * 0.2f, octaves: 3, seed: 50);
        float bracken = Noise.Cloud(x * 0.04f, z * 0.04f, octaves: 3, seed: 51);
        var colour = Rgb.Mix(Rgb.ToVector(0x484c38), 0x4e4434, bracken) * (0.75f + rough * 0.5f);
        var (near, next) = Noise.Cells(x * 0.02f + 20, z * 0.02f + 20, seed: 6);
        return new Vector4(Rgb.Mix(colour, 0x26262a, MathX.SmoothStep(0.05f, 0.025f, next - near)), 0);
    });

    /// <summary>How well weeds grow here, 0 to 1: best at the foot of walls, hardly in streets and lanes.</summary>
    public float Growth(float x, float z)
    {
        float patches = Land.Patches(x, z), foot = MathX.SmoothStep(2.6f, 0.4f, _wall[x, z] + (patches - 0.5f) * 4);
        float wild = 1 - Land.Bare(_yard[x, z], _lane[x, z] + 0.6f, patches, Land.Speckles(x, z));
        return MathF.Max(wild * (1 - _paved[x, z]), foot * (1 - _paved[x, z] * 0.6f));
    }

    /// <summary>Returns the mesh of the paved cells, or of the unpaved ones.</summary>
    public MeshData Mesh(bool isPaved)
    {
        var mesh = new MeshData();
        Dictionary<Vector2, int> known = [];
        for (float z = -Land.Half.Y - Step; z <= Land.Half.Y; z += Step)
        {
            for (float x = -Land.Half.X - Step; x <= Land.Half.X; x += Step)
            {
                Vector2[] cell = [new(x, z), new(x + Step, z), new(x + Step, z + Step), new(x, z + Step)];
                if (cell.Any(corner => Paved(corner.X, corner.Y) > 0) == isPaved && Land.Outside(x + 1, z + 1) < 3)
                    mesh.Indices.AddRange(((int[])[0, 1, 2, 0, 2, 3]).Select(corner => IndexOf(cell[corner])));
            }
        }
        return mesh;

        int IndexOf(Vector2 at)
        {
            if (known.TryAdd(at, mesh.Vertices.Count))
                mesh.Vertices.Add(isPaved ? SettsCorner(at) : EarthCorner(at));
            return known[at];
        }
    }

    private static float Paved(float x, float z)
    {
        float outside = GhostTownPlan.Paving.Min(area => area.DistanceTo(x, z));
        float buried = MathX.SmoothStep(0.6f, 0.78f, Noise.Cloud(x * 0.13f + 40, z * 0.13f + 40, octaves: 2, seed: 23));
        float remote = MathX.SmoothStep(22, 31, MathF.Abs(x));
        return MathX.SmoothStep(2.5f, 0, outside + Land.Patches(x, z) * 2 - 1) * (1 - buried * remote * 0.9f);
    }

    // Corners beyond the border are moved under its wall, or the earth would end in a saw-toothed edge behind it.
    private static Vertex EarthCorner(Vector2 at)
    {
        at = TownLand.Border.Confine(at);
        return new(at.OnGround(), Vector3.UnitY, UvOf(at.X, at.Y, Half), default);
    }

    private Vertex SettsCorner(Vector2 at)
    {
        float paved = Paved(at.X, at.Y), open = float.Lerp(1, 0.3f + 0.7f * _openSky[at.X, at.Y], paved);
        var earth = new Surface(Rgb.Scale(ColourAt(at.X, at.Y), 1.07f), Wear: 1);
        return new Vertex(at.OnGround(), Vector3.UnitY, at / SettsTile, earth, Edge: 1 - paved, Light: open);
    }

    protected override Vector4 PaintAt(float x, float z)
    {
        float patches = Land.Patches(x, z), speckles = Land.Speckles(x, z), broad = Noise.Value(x * 0.08f, z * 0.08f, seed: 11);
        float fromRut = (_lane[x, z] - 1.2f) * 2.6f, rut = MathF.Exp(-fromRut * fromRut), growth = Growth(x, z);

        var grass = Rgb.Mix(Rgb.ToVector(0x566040), 0x847c52, MathX.SmoothStep(0.3f, 0.7f, broad * 0.5f + patches * 0.5f));
        grass *= 0.76f + speckles * 0.45f;
        var dirt = Rgb.Mix(Rgb.ToVector(0x645a4e), 0x887c6a, MathX.SmoothStep(0.3f, 0.72f, patches * 0.55f + speckles * 0.45f));
        dirt = Rgb.Mix(dirt, 0x4c484c, _yard[x, z] * MathX.SmoothStep(0.45f, 0.7f, broad * 0.5f + patches * 0.3f + speckles * 0.2f) * 0.8f);
        dirt = Rgb.Mix(dirt, 0x484036, rut * 0.6f);

        var colour = Vector3.Lerp(dirt, grass, MathX.SmoothStep(0.3f, 0.7f, growth + (speckles - 0.5f) * 0.6f));
        float puddle = Noise.Cloud(x * 0.19f, z * 0.19f, octaves: 2, seed: 19) + rut * 0.14f;
        float wet = MathX.SmoothStep(0.65f, 0.79f, puddle) * (1 - growth) * MathX.SmoothStep(0.05f, 0, _paved[x, z]);
        return new Vector4(colour * (0.55f + 0.45f * _openSky[x, z]), wet * 0.95f);
    }
}
