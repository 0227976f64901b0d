using Brakmoor.Engine.Graphics;
using Raylib_cs;

namespace Brakmoor.Engine.Rendering;

/// <summary>How far the sun gets in a square of the world, past the renderers that throw one kind of shadow.</summary>
internal sealed class ShadowMap(Shadow kind, Shaders shaders, MeshSender sender) : IDisposable
{
    /// <summary>From so many times its own size away, what moves throws no shadow: it would be a mere speck.</summary>
    private const float SizesInSight = 12;

    private static readonly Matrix4x4 ClipToTexture = Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(new Vector3(0.5f));

    // Takes every point beyond the map's edge, where all is lit.
    private static readonly Matrix4x4 Nowhere = Matrix4x4.CreateScale(0) * Matrix4x4.CreateTranslation(2, 2, 0);

    private readonly List<MeshRenderer> _casters = [];
    private readonly (string Map, string Matrix, string Size, string Offset) _names = kind == Shadow.Still
        ? ("stillShadow", "stillShadowMatrix", "stillShadowSize", "stillShadowOffset")
        : ("movingShadow", "movingShadowMatrix", "movingShadowSize", "movingShadowOffset");

    private RenderTarget _map = new(1, 1, TargetFormat.Depth);
    private (Matrix4x4 SunView, int Casters) _drawn;
    private float _texel;

    /// <summary>Draws the map, unless it already shows just this.</summary>
    /// <param name="level">The casters' level of detail.</param>
    public void Draw(Stage stage, in CameraView view, Vector3 centre, float reach, int size, int level)
    {
        if (_map.Width != size)
        {
            _map.Dispose();
            (_map, _drawn) = (new RenderTarget(size, size, TargetFormat.Depth), default);
        }

        _texel = reach * 2 / _map.Width;
        var sunView = SunView(view.TowardsSun, centre, reach);
        var wanted = (sunView, HashCode.Combine(FindCasters(stage, view, new Frustum(sunView)), level));
        if (_drawn == wanted)
            return;

        _drawn = wanted;
        _map.Use();
        Rlgl.ClearScreenBuffers();
        DrawCasters(ShaderFeatures.None, level);
        DrawCasters(ShaderFeatures.Instanced, level);
    }

    public void GiveTo(ShaderProgram program, int slot, bool isUsed)
    {
        program.SetDepth(_names.Map, slot, _map);
        program.Set(_names.Matrix, isUsed ? _drawn.SunView * ClipToTexture : Nowhere);
        program.Set(_names.Size, (float)_map.Width);

        // Keeps surfaces out of their own shadow.
        program.Set(_names.Offset, _texel * 1.5f);
    }

    public void Dispose() => _map.Dispose();

    private Matrix4x4 SunView(Vector3 towardsSun, Vector3 centre, float reach)
    {
        var up = MathF.Abs(towardsSun.Y) > 0.999f ? Vector3.UnitZ : Vector3.UnitY;
        var turn = Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, -towardsSun, up);
        float depth = reach * 1.5f + 28;

        // Moved by whole texels, or edges would crawl with the camera.
        var shift = Vector3.Round(Vector3.Transform(centre, turn) / _texel) * _texel;
        var box = Matrix4x4.CreateOrthographicLeftHanded(reach * 2, reach * 2, -depth, depth);
        return turn * Matrix4x4.CreateTranslation(-shift) * box * Camera.ToClipDepth;
    }

    /// <returns>A number that changes when a caster comes, goes or moves.</returns>
    private int FindCasters(Stage stage, in CameraView view, Frustum inMap)
    {
        _casters.Clear();
        int signature = 0;
        foreach (var renderer in stage.Renderers)
        {
            if (renderer is not MeshRenderer caster || caster.Shadow != kind || !caster.Material.ThrowsShadow)
                continue;

            // All cameras share the still map, so their layers do not count there.
            if (kind == Shadow.Moving && !view.Camera.Sees(caster.SceneObject) || !inMap.Touches(caster.Bounds))
                continue;
            if (kind == Shadow.Moving && IsTooSmall(caster.Bounds, view))
                continue;

            _casters.Add(caster);
            signature += HashCode.Combine(caster.Mesh, caster.SceneObject.Id, caster.Version);
        }
        return signature;
    }

    private static bool IsTooSmall(in Bounds caster, in CameraView view) =>
        view.DetailDistance(Vector3.Distance(view.Eye, caster.Centre)) > caster.Size.Length() * SizesInSight;

    private void DrawCasters(ShaderFeatures features, int level)
    {
        ShaderProgram? program = null;
        foreach (var caster in _casters)
        {
            if (caster is InstanceRenderer != (features == ShaderFeatures.Instanced))
                continue;
            if (program == null)
            {
                if ((program = shaders.Depth.Use(features)) == null)
                    return;
                program.Set("viewProjection", _drawn.SunView);
            }

            MeshSender.Cull(caster, isMirrored: false);
            if (caster is InstanceRenderer copies)
                sender.DrawAll(copies, level);
            else
                sender.Draw(program, caster, level);
        }
    }
}
