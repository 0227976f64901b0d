using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>
/// Looks along its object's z axis. While it is enabled it draws every frame: into its target, or into the window if it is
/// the stage's main camera. Viewport points run from (0, 0) at the lower left to (1, 1), with z as metres ahead.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>The name of the depth buffer into which moving shadows are drawn. A camera without one shows none.</summary>
    public const string ShadowsBuffer = "_ShadowsBuffer";

    // From the depth of System.Numerics (0 to 1) to what OpenGL clips by (-1 to 1).
    internal static readonly Matrix4x4 ToClipDepth = new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    /// <summary>From the lower edge to the upper, in degrees.</summary>
    public float FieldOfView { get; set => field = MathX.Clamp(value, 1, 179); } = 60;

    public float NearPlane { get; set => field = MathX.Clamp(value, 0.01f, float.MaxValue); } = 0.3f;

    public float FarPlane { get => MathX.Clamp(field, NearPlane * 2, 100_000); set; } = 900;

    /// <summary>A bit for each layer whose objects it sees.</summary>
    public int Layers { get; set; } = ~0;

    /// <summary>Decides between several cameras that could draw into the window.</summary>
    public int Priority { get; set; }

    /// <summary>If false, the background is the fog's colour. There is no sky indoors and in portraits.</summary>
    public bool HasSky { get; set; }

    public Halo? Halo { get; set; }

    /// <summary>Whether shadows are filtered over sixteen texels instead of four.</summary>
    public bool HasSoftShadows { get; set; }

    public DepthTextureMode DepthTextureMode { get; set; }

    /// <summary>A point that scenery must not hide: static solids between it and the lens are not drawn.</summary>
    public Vector3? Subject { get; set; }

    /// <summary>What it leaves out of the scenery. Only the first four count.</summary>
    public IReadOnlyList<Cut> Cuts { get; set; } = [];

    public RenderTarget? Target { get; set; }

    /// <summary>
    /// If set, the camera renders a portrait under this look: at full detail, without the scene's lamps, shadows and sky,
    /// on a transparent background.
    /// </summary>
    public Look? Portrait { get; set; }

    /// <summary>The look under which it draws.</summary>
    public Look Look => Portrait ?? World.Stage.Light?.Look ?? Look.Daylight;

    /// <summary>Width divided by height, of its target or else of the window.</summary>
    public float Aspect
    {
        get
        {
            var (width, height) = Target == null ? World.Application.ScreenSize : (Target.Width, Target.Height);
            return width / (float)height;
        }
    }

    internal Matrix4x4 ViewProjection =>
        Matrix4x4.CreateLookToLeftHanded(Transform.Position, Transform.Forward, Transform.Up)
        * Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * MathX.Deg2Rad, Aspect, NearPlane, FarPlane) * ToClipDepth;

    /// <summary>Half the view's width and height at a distance of one metre.</summary>
    internal Vector2 HalfView => new Vector2(Aspect, 1) * MathF.Tan(FieldOfView * MathX.Deg2Rad / 2);

    /// <summary>Its intermediate render targets.</summary>
    internal CameraBuffers Buffers => field ??= new CameraBuffers(this);

    /// <summary>The buffers that its <see cref="BufferGenerator"/>s have published.</summary>
    internal Dictionary<string, RenderTarget> ShaderMaps { get; } = [];

    internal ImageEffect? Effect
    {
        get
        {
            for (int i = 0; i < SceneObject.Components.Count; i++)
            {
                if (SceneObject.Components[i] is ImageEffect { IsEnabled: true } effect)
                    return effect;
            }

            return null;
        }
    }

    private Vector3 ScreenSize => new(World.Application.ScreenSize.Width, World.Application.ScreenSize.Height, 1);

    /// <summary>Draws into its target now, enabled or not. False without a target or a window.</summary>
    public bool Draw()
    {
        if (Target == null || World.Stage.Painter is not { } painter)
            return false;

        painter.Draw(this, Target);
        return true;
    }

    public bool Sees(SceneObject sceneObject) => (Layers >> sceneObject.Layer & 1) != 0;

    /// <summary>A point behind the camera has a z below 0 and appears on the opposite side.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Transform.InverseTransformDirection(point - Transform.Position);
        float ahead = MathF.Abs(seen.Z) < 1e-6f ? 1e-6f : seen.Z;
        return new Vector3((seen.XY() / (HalfView * ahead) + Vector2.One) / 2, seen.Z);
    }

    public Vector3 ViewportToWorld(Vector3 point) =>
        Transform.Position + Transform.TransformDirection(new Vector3((point.XY() * 2 - Vector2.One) * HalfView, 1) * point.Z);

    public Ray ViewportToRay(Vector2 point) => new(Transform.Position, ViewportToWorld(new Vector3(point, 1)) - Transform.Position);

    public Ray ScreenToRay(Vector2 pixel) => ViewportToRay(pixel / ScreenSize.XY());

    internal void PreRender()
    {
        for (int i = 0; i < SceneObject.Components.Count; i++)
        {
            if (SceneObject.Components[i] is CameraComponent { IsRunning: true } component)
                component.OnPreRender();
        }
    }

    protected override void OnEnabled() => World.Stage.Cameras.Add(this);

    protected override void OnDisabled() => World.Stage.Cameras.Remove(this);

    protected override void OnDestroyed() => Buffers.Dispose();
}
