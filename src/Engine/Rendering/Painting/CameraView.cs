namespace Brakmoor.Engine.Rendering;

/// <summary>The fixed inputs for rendering one view: viewpoint, lighting and quality.</summary>
internal readonly struct CameraView
{
    // The time wraps, because shaders get it as a float that must not lose precision.
    private const double TimePeriod = 3600;

    public CameraView(Camera camera, Stage stage)
    {
        Camera = camera;
        IsPortrait = camera.Portrait != null;
        Light = IsPortrait ? null : stage.Light;
        Look = camera.Look;
        Quality = IsPortrait ? Quality.High : stage.Quality;
        Eye = camera.Transform.Position;
        ViewProjection = camera.ViewProjection;
        Frustum = new Frustum(ViewProjection);
        Time = (float)(camera.World.Clock.Now % TimePeriod);
    }

    public Camera Camera { get; }
    public SceneLight? Light { get; }
    public Look Look { get; }
    public Quality Quality { get; }
    public Vector3 Eye { get; private init; }
    public Matrix4x4 ViewProjection { get; private init; }
    public Frustum Frustum { get; }
    public float Time { get; }
    public bool IsPortrait { get; }
    public bool IsMirrored { get; private init; }

    public bool IsIndoors => Light is { IsIndoors: true };
    public bool HasMirrorFloor => Light is { HasMirrorFloor: true };

    /// <summary>No sky, no mud, and every model at its finest.</summary>
    public bool IsCloseUp => IsIndoors || IsPortrait;

    public bool HasSky => Camera.HasSky && !IsCloseUp;

    public bool SmoothsEdges => !IsPortrait && (Quality.HasSmoothEdges || IsIndoors && Quality.SmoothsSubjectIndoors);

    public Vector3 Centre => Light?.Transform.Position ?? Vector3.Zero;

    /// <summary>The distance by which a level of detail is chosen.</summary>
    public float DetailDistance(float metres) => IsCloseUp ? 0 : metres / Quality.DetailReach;

    /// <summary>Whether something may show; a mirror also shows what lies outside the view.</summary>
    public bool MayShow(Bounds bounds) => HasMirrorFloor || Frustum.Touches(bounds);

    /// <summary>Returns this view mirrored in the floor.</summary>
    public CameraView Mirrored()
    {
        var mirror = Matrix4x4.CreateScale(1, -1, 1, Centre);
        return this with { Eye = Vector3.Transform(Eye, mirror), ViewProjection = mirror * ViewProjection, IsMirrored = true };
    }
}
