using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>Prepares a view's shadows and lamps, and sets the uniforms of light.glsl.</summary>
internal sealed class Lighting(Shaders shaders, MeshSender sender) : IDisposable
{
    // As in light.glsl.
    private const int MaxLamps = 4;
    private const int StillSlot = 4, MovingSlot = 5;
    private const float PortraitShadowReach = 8;

    private static readonly SceneLight Unlit = new();

    private readonly RenderBuffer _stillBuffer = new(requireDepth: true, TargetFormat.Depth) { Name = "StillShadows" };
    private readonly ShadowMap _still = new(Shadow.Still, shaders, sender);
    private readonly ShadowMap _inScene = new(Shadow.Moving, shaders, sender), _inPortraits = new(Shadow.Moving, shaders, sender);
    private readonly Vector4[] _lampPlaces = new Vector4[MaxLamps], _lampLights = new Vector4[MaxLamps];
    private readonly float[] _lampDistances = new float[MaxLamps];

    /// <summary>The prepared view's. After a portrait, the scene's is still up to date, and so is the image of a scene at rest.</summary>
    private ShadowMap _moving = null!;

    /// <summary>What the prepared view's lit shaders are compiled with.</summary>
    public ShaderFeatures Features { get; private set; }

    public void Prepare(Stage stage, in CameraView view)
    {
        var light = view.Light ?? Unlit;
        if (!view.IsPortrait)
        {
            int size = stage.Quality.StillShadowSize;
            _still.Draw(_stillBuffer.SizedFor(size, size), stage, view, view.Centre, light.StillShadowReach, level: 0);
        }

        float reach = view.IsPortrait ? PortraitShadowReach : light.MovingShadowReach;
        var centre = view.IsPortrait ? SubjectOf(stage, view)
            : view.IsIndoors ? view.Centre
            : view.Eye + view.Camera.Transform.Forward.Flat().Normalized() * reach * 0.9f;
        var movingMap = light.HasMovingShadows ? view.Camera.ShaderMaps.GetValueOrDefault(Camera.ShadowsBuffer) : null;
        _moving = view.IsPortrait ? _inPortraits : _inScene;
        _moving.Draw(movingMap, stage, view, centre, reach, level: view.IsCloseUp ? 1 : int.MaxValue);

        var quality = view.Quality;
        Features = ShaderFeatures.MovingShadows
            | When(quality.HasWear, ShaderFeatures.Wear)
            | When(quality.HasShine, ShaderFeatures.Shine)
            | When(view.Camera.HasSoftShadows, ShaderFeatures.SoftShadows)
            | When(view.Look.Pool > 0 && !view.IsPortrait, ShaderFeatures.Pool)
            | When(ChooseLamps(stage, view), ShaderFeatures.Lamps);
    }

    public void GiveTo(ShaderProgram program, in CameraView view)
    {
        var look = view.Look;
        float hazeAtEye = look.Haze * MathF.Exp((view.Centre.Y + look.HazeHeightOffset - view.Eye.Y) * look.HazeThinning);
        program.Set("viewProjection", view.ViewProjection);
        program.Set("time", view.Time);
        program.Set("eye", view.Eye);
        program.Set("haze", hazeAtEye);
        program.Set("pool", new Vector4(view.Centre, look.Pool));
        program.Set("lampPlaces", _lampPlaces);
        program.Set("lampLights", _lampLights);
        _still.GiveTo(program, StillSlot, isUsed: !view.IsPortrait);
        _moving.GiveTo(program, MovingSlot, isUsed: true);
    }

    /// <summary>Compares the prepared lamps and shadows with those of the view before.</summary>
    public void CompareTo(StillScene scene)
    {
        scene.Compare((Features, _still.Drawings, _moving.Drawings));
        scene.Compare<Vector4>(_lampPlaces);
        scene.Compare<Vector4>(_lampLights);
    }

    public void Dispose() => _stillBuffer.ReleaseRT();

    public static ShaderFeatures When(bool condition, ShaderFeatures features) => condition ? features : ShaderFeatures.None;

    private static Vector3 SubjectOf(Stage stage, in CameraView view)
    {
        var subject = Bounds.Empty;
        foreach (var renderer in stage.Renderers)
        {
            if (renderer is MeshRenderer && view.Camera.Sees(renderer.SceneObject) && view.Frustum.Touches(renderer.Bounds))
                subject = subject.With(renderer.Bounds);
        }
        return subject.Centre;
    }

    /// <summary>Selects the nearest lamps that affect the view. Returns false if there are none.</summary>
    private bool ChooseLamps(Stage stage, in CameraView view)
    {
        if (view.IsPortrait || !view.IsIndoors && !view.Quality.HasLampsOutdoors)
            return false;

        Array.Fill(_lampDistances, float.MaxValue);
        Array.Fill(_lampPlaces, Vector4.One);
        Array.Clear(_lampLights);
        bool any = false;
        foreach (var lamp in stage.Lamps)
        {
            var position = lamp.Transform.Position;
            if (!(lamp.Reach > 0) || !lamp.Light.IsFinite() || !view.Frustum.Touches(Bounds.Around(position, new Vector3(lamp.Reach * 2))))
                continue;

            int farthest = 0;
            for (int i = 1; i < MaxLamps; i++)
                farthest = _lampDistances[i] > _lampDistances[farthest] ? i : farthest;
            float distance = Vector3.Distance(view.Eye, position);
            if (distance >= _lampDistances[farthest])
                continue;

            _lampDistances[farthest] = distance;
            _lampPlaces[farthest] = new Vector4(position, lamp.Reach);
            _lampLights[farthest] = new Vector4(lamp.Light, 0);
            any = true;
        }
        return any;
    }
}
