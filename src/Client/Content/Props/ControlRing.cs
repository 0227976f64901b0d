using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Client.Content;

/// <summary>The band around a control point, with a post at each quarter and a wall of light, in the colour of who holds it.</summary>
public sealed class ControlRing : Component
{
    public const float Radius = 7.5f;

    private const float WallHeight = 2.6f;

    private readonly Material _band = new(), _wall = new(Shading.Air);

    [Template("Prefabs/Props/ControlRing")]
    public ControlRing()
    {
        Colour = Colour.White;
        SceneObject.Components =
        [
            new MeshRenderer(Bakery.Shared.Mesh("Props/ControlRing", Band), _band) { Shadow = Shadow.Still },
            new MeshRenderer(LightShapes.Wall(Radius, WallHeight), _wall),
        ];
    }

    public Colour Colour
    {
        get => _wall.GetColour(MaterialProperty.Colour);
        set
        {
            _band.Set(MaterialProperty.TeamLight, value);
            _wall.Set(MaterialProperty.Colour, value);
        }
    }

    private static Mesh Band()
    {
        const float outer = Radius + 0.26f, inner = Radius - 0.26f;
        var light = Stuff.TeamLight with { Glow = 0.42f };
        var builder = new MeshBuilder { Smallest = 0.03f, Surface = Stuff.Gunmetal };
        builder.Lathe([new(outer, -0.1f), new(outer, 0.07f), new(inner, 0.07f), new(inner, -0.1f)], 0.02f, 64);
        builder.Surface = light;
        builder.Lathe([new(Radius + 0.1f, 0.085f), new(Radius - 0.1f, 0.085f)], 0, 64);
        for (int post = 0; post < 4; post++)
        {
            using var _ = builder.At(0, 0, 0, yaw: post * 90 + 45);
            builder.Surface = Stuff.Gunmetal;
            builder.Taper(0, 0.7f, Radius + 0.1f, 0.55f, 1.5f, 0.55f, 0.34f, 0.34f, bevel: 0.05f);
            builder.Surface = light;
            builder.Box(0, 1.5f, Radius + 0.1f, 0.24f, 0.22f, 0.24f, 0.04f);
            builder.Box(0, 0.75f, Radius - 0.13f, 0.08f, 0.8f, 0.06f, 0.01f);
        }
        return new Mesh(builder.Mesh);
    }
}
