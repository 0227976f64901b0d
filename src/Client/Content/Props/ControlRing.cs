using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>
/// A control point's visuals: a band on the ground with a wall of light and a beacon, all in the owner's colour.
/// During a capture, a brighter wall runs round the band and the capturing team's colour climbs the beacon.
/// </summary>
public sealed class ControlRing : Component
{
    public const float Radius = 9;

    // The beacon is for distant players: it starts above the fight, and fades as the camera comes near.
    private const float BeaconHeight = 26, BeaconFoot = 6, BeaconGoneAt = 14, BeaconFullAt = 26;
    private const int Steps = 36;

    private static readonly Mesh[] Arcs =
        [.. Enumerable.Range(1, Steps).Select(step => LightShapes.Wall(Radius - 0.05f, 1.9f, (float)step / Steps, strength: 0.9f))];

    private readonly Material _band = new(), _light = new(Shading.Air), _takerLight = new(Shading.Air);
    private readonly MeshRenderer _arc, _beacon, _climber;

    public ControlRing()
    {
        SceneObject.Components =
        [
            new MeshRenderer(BakeCache.Shared.Mesh("Props/ControlRing", Band), _band) { Shadow = Shadow.None },
            new MeshRenderer(LightShapes.Wall(Radius, 1.3f, share: 1, strength: 0.4f), _light),
            _beacon = new MeshRenderer(LightShapes.Beacon(0.22f, BeaconFoot, BeaconHeight, isFading: true), new Material(Shading.Air)),
            _arc = new MeshRenderer(Arcs[0], _takerLight) { IsEnabled = false },
        ];
        var sleeve = LightShapes.Beacon(0.42f, 0, 1, isFading: false);
        _climber = SceneObject.AddChild(new MeshRenderer(sleeve, new Material(Shading.Air)) { IsEnabled = false });
        _climber.Transform.LocalPosition = Vector3.UnitY * BeaconFoot;
        Colour = Colour.White;
    }

    public Colour Colour
    {
        get => _light.GetColour(MaterialProperty.Colour);
        set
        {
            _band.Set(MaterialProperty.AccentPaint, value);
            _light.Set(MaterialProperty.Colour, value);
            _beacon.Material.Set(MaterialProperty.Colour, value);
        }
    }

    /// <summary>Shows the capture's progress. At 0 and at 1 no capture is in progress.</summary>
    public float Progress { get; private set; }

    public void ShowProgress(float progress, Colour taker)
    {
        Progress = MathX.Clamp01(progress);
        _arc.IsEnabled = Progress is > 0 and < 1;
        _arc.Mesh = Arcs[Math.Min((int)(Progress * Steps), Steps - 1)];
        _climber.Transform.LocalScale = new(1, 0.01f + Progress * (BeaconHeight - BeaconFoot) * 0.7f, 1);
        _takerLight.Set(MaterialProperty.Colour, taker);
        _climber.Material.Set(MaterialProperty.Colour, taker);
    }

    protected override void OnLateUpdate()
    {
        var camera = World.Stage.MainCamera;
        float distance = camera == null ? BeaconFullAt : (camera.Transform.Position - Transform.Position).Flat().Length();
        float opacity = MathX.SmoothStep(BeaconGoneAt, BeaconFullAt, distance);
        _beacon.IsEnabled = opacity > 0;
        _climber.IsEnabled = opacity > 0 && _arc.IsEnabled;
        _beacon.Material.Set(MaterialProperty.Transparency, opacity);
        _climber.Material.Set(MaterialProperty.Transparency, opacity);
    }

    // Low enough to need no collider.
    private static Mesh Band()
    {
        const float outer = Radius + 0.26f, inner = Radius - 0.26f;
        var light = Surfaces.TeamLight with { Glow = 0.42f };
        var builder = new MeshBuilder { Smallest = 0.03f, Surface = Surfaces.Gunmetal };
        builder.Lathe([new(outer + 0.1f, -0.1f), new(outer, 0.05f), new(inner, 0.05f), new(inner - 0.1f, -0.1f)], 0, 48);
        builder.Surface = light;
        builder.Lathe([new(Radius + 0.12f, 0.07f), new(Radius - 0.12f, 0.07f)], 0, 48);
        builder.Lathe([new(1.05f, 0.07f), new(0.75f, 0.07f)], 0, 16);
        builder.Surface = Surfaces.Gunmetal;
        builder.Lathe([new(1.5f, -0.1f), new(1.3f, 0.05f), new(0, 0.05f)], 0, 16);
        for (int lamp = 0; lamp < 8; lamp++)
        {
            using var _ = builder.At(0, 0, 0, yaw: lamp * 45);
            builder.Surface = Surfaces.Gunmetal;
            builder.Taper(0, 0.03f, Radius, 1.2f, 0.2f, 1.1f, 0.8f, 0.7f, bevel: 0);
            builder.Surface = light;
            builder.Box(0, 0.13f, Radius, 0.5f, 0.06f, 0.4f, bevel: 0);
        }
        return new Mesh(builder.Mesh);
    }
}
