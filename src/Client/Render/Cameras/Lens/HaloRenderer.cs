using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Render;

/// <summary>At graphics level 2, fades the scene's halo in while the camera faces the light source and nothing hides it.</summary>
public sealed class HaloRenderer : CameraComponent
{
    private const float RayLength = 1000, SnapDistance = 0.001f;
    private const int MinLevel = 2;

    private HaloSettings? _settings;
    private Halo? _halo;
    private Vector3 _HaloSourceDirection;
    private bool _HaloSupported, _hasDrawn;

    /// <summary>By default a square that spans 45 degrees to each side.</summary>
    public Mesh HaloMesh { get; init; } = Square();

    /// <summary>The fade's rate per second.</summary>
    public float IntensityDamping { get; init; } = 5;

    /// <summary>Degrees added to the elevation of the visibility ray.</summary>
    public float VerticalRaycastOffset { get; init; } = 5;

    /// <summary>The layers that hide the light source. Not navigation obstacles: they fill the air above a map's border.</summary>
    public int BlockingMask { get; init; } = Layers.Masks.DamageObstacle;

    /// <summary>The current exposure, 0 to 1.</summary>
    public float Intensity { get; private set; }

    public bool IsReadyToRender => _halo != null;

    public void ApplySettings()
    {
        _HaloSupported = GraphicsService.Level >= MinLevel;
        SetHaloIntensity(0);
    }

    public void SetHaloIntensity(float intensity)
    {
        Intensity = intensity;
        _halo?.Material.Set(MaterialProperty.ExposureIntensity, intensity);
    }

    public bool CheckHaloVisibility() =>
        IsReadyToRender
        && Vector3.Angle(_HaloSourceDirection, Transform.Forward) <= Camera.FieldOfView * Camera.Aspect / 2
        && !World.Physics.RayCast(Transform.Position, _HaloSourceDirection, RayLength, BlockingMask, out _);

    protected override void OnCreated()
    {
        GraphicsService.Follow(this, ApplySettings);
        ApplySettings();
    }

    protected override void OnUpdate()
    {
        if (!_HaloSupported)
            return;

        InitializeMaterial();
        float target = CheckHaloVisibility() ? 1 : 0;
        float eased = MathX.Lerp(Intensity, target, Clock.RealDelta * IntensityDamping);
        SetHaloIntensity(MathF.Abs(target - eased) < SnapDistance ? target : eased);
    }

    // The first time it is drawn even if dark, so that its shader is not compiled in the middle of a fight.
    protected override void OnPreRender()
    {
        Camera.Halo = _HaloSupported && (Intensity > 0 || !_hasDrawn) ? _halo : null;
        _hasDrawn |= Camera.Halo != null;
    }

    protected override void OnDisabled()
    {
        SetHaloIntensity(0);
        Camera.Halo = null;
    }

    private static Mesh Square()
    {
        const float distance = 10;
        var builder = new MeshBuilder();
        using (builder.At(0, 0, distance, scale: distance))
            builder.Face(-Vector3.UnitZ, new(-1, -1, 0), new(1, -1, 0), new(1, 1, 0), new(-1, 1, 0));
        return new Mesh(builder.Mesh);
    }

    private void InitializeMaterial()
    {
        if (IsReadyToRender || !ContainerExtensions.GetDependencyIfReady(ref _settings))
            return;

        float heading = _settings.HorizontalOffset, elevation = _settings.VerticalOffset;
        _halo = new Halo(HaloMesh, _settings.HaloMaterial.Copy(), Quaternion.Euler(-elevation, heading, 0));
        _HaloSourceDirection = Quaternion.Euler(-(elevation + VerticalRaycastOffset), heading, 0).Rotate(Vector3.UnitZ);
    }
}
