using Brakmoor.Engine.Graphics;
using Raylib_cs;

namespace Brakmoor.Engine.Rendering;

/// <summary>The sun's depth map for a square of the world, with the renderers that cast one kind of shadow.</summary>
internal sealed class ShadowMap(Shadow kind, Shaders shaders, MeshSender sender)
{
    /// <summary>A moving object farther away than this many times its size casts no shadow, which would be a mere speck.</summary>
    private const float SizesInSight = 12;

    private static readonly Matrix4x4 ClipToTexture = Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(new Vector3(0.5f));

    // Beyond the map's edge, where all is lit.
    private static readonly Vector3 Nowhere = new(2, 2, 0);

    private readonly List<MeshRenderer> _casters = [];
    private readonly (string Map, string Origin, string Scale, string Size, string Offset) _names = kind == Shadow.Still
        ? ("stillShadow", "stillShadowOrigin", "stillShadowScale", "stillShadowSize", "stillShadowOffset")
        : ("movingShadow", "movingShadowOrigin", "movingShadowScale", "movingShadowSize", "movingShadowOffset");

    private RenderTarget? _map;
    private (Matrix4x4 SunView, int Casters) _drawn;
    private float _reach;

    private float Texel => _reach * 2 / Size;

    private int Size => _map?.Width ?? 1;

    /// <summary>The depth range on each side of the centre.</summary>
    private float Depth => _reach * 1.5f + 28;

    /// <summary>The rotation from world space to shadow map space, where z points along the sun's rays.</summary>
    public static Matrix4x4 TurnTo(Vector3 towardsSun) =>
        Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, -towardsSun, MathF.Abs(towardsSun.Y) > 0.999f ? Vector3.UnitZ : Vector3.UnitY);

    /// <summary>Draws the map, unless it is already up to date.</summary>
    /// <param name="map">If null, there are no shadows of this kind.</param>
    /// <param name="level">The casters' level of detail.</param>
    public void Draw(RenderTarget? map, Stage stage, in CameraView view, Vector3 centre, float reach, int level)
    {
        if (_map != map)
            _drawn = default;
        _map = map;
        _reach = reach;
        if (_map == null)
            return;

        var sunView = SunView(view.TowardsSun, centre);
        var wanted = (sunView, HashCode.Combine(FindCasters(stage, view, new Frustum(sunView)), level));
        if (_drawn == wanted)
            return;

        _drawn = wanted;
        _map.Use();
        Rlgl.ClearScreenBuffers();
        DrawCasters(level);
    }

    public void GiveTo(ShaderProgram program, int slot, bool isUsed)
    {
        if (_map == null)
            isUsed = false;
        else
            program.SetDepth(_names.Map, slot, _map);
        program.Set(_names.Origin, isUsed ? (_drawn.SunView * ClipToTexture).Translation : Nowhere);
        program.Set(_names.Scale, isUsed ? Vector2.One / new Vector2(_reach * 2, Depth * 2) : Vector2.Zero);
        program.Set(_names.Size, (float)Size);

        // Keeps surfaces out of their own shadow.
        program.Set(_names.Offset, Texel * 1.5f);
    }

    private Matrix4x4 SunView(Vector3 towardsSun, Vector3 centre)
    {
        var turn = TurnTo(towardsSun);

        // Moved by whole texels, or edges would crawl with the camera.
        var shift = Vector3.Round(Vector3.Transform(centre, turn) / Texel) * Texel;
        var box = Matrix4x4.CreateOrthographicLeftHanded(_reach * 2, _reach * 2, -Depth, Depth);
        return turn * Matrix4x4.CreateTranslation(-shift) * box * Camera.ToClipDepth;
    }

    /// <returns>A hash that changes when a caster is added, removed or moved.</returns>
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

    private void DrawCasters(int level)
    {
        if (shaders.Depth.Use() is not { } program)
            return;

        program.Set("viewProjection", _drawn.SunView);
        foreach (var caster in _casters)
        {
            MeshSender.Cull(caster, isMirrored: false);
            sender.Draw(program, caster, level);
        }
    }
}
