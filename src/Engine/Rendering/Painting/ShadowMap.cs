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
    private (Matrix4x4 Area, int Casters) _drawn;
    private Matrix4x4 _sunView;

    /// <summary>Half the size of what the map shows, in metres.</summary>
    private Vector3 _extents;

    /// <summary>How often the map has changed.</summary>
    public int Drawings { get; private set; }

    private int Size => _map?.Width ?? 1;

    /// <summary>The rotation from world space to shadow map space, where z points along the sun's rays.</summary>
    public static Matrix4x4 TurnTo(Look look)
    {
        var towardsSun = look.TowardsSun;
        bool isOverhead = MathF.Abs(Vector3.Dot(towardsSun, look.ShadowAxis)) > 0.999f;
        return Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, -towardsSun, isOverhead ? Vector3.UnitZ : look.ShadowAxis);
    }

    /// <summary>Draws the map, unless it is already up to date.</summary>
    /// <param name="map">If null, there are no shadows of this kind.</param>
    /// <param name="level">The casters' level of detail.</param>
    public void Draw(RenderTarget? map, Stage stage, in CameraView view, Vector3 centre, float reach, int level)
    {
        if (_map != map)
        {
            _drawn = default;
            Drawings++;
        }
        _map = map;
        if (_map == null)
            return;

        var turn = TurnTo(view.Look);
        var middle = Vector3.Transform(centre, turn);
        var extents = new Vector3(reach, reach, reach * 1.5f + 28);
        var area = SunView(turn, middle, extents);
        var wanted = (area, HashCode.Combine(FindCasters(stage, view, new Frustum(area)), level));
        if (_drawn == wanted)
            return;

        _drawn = wanted;
        Drawings++;
        if (kind == Shadow.Still)
            FitToCasters(turn, ref middle, ref extents);
        _extents = extents;
        _sunView = SunView(turn, middle, extents);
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
        program.Set(_names.Origin, isUsed ? (_sunView * ClipToTexture).Translation : Nowhere);
        program.Set(_names.Scale, isUsed ? Vector3.One / (_extents * 2) : Vector3.Zero);
        program.Set(_names.Size, (float)Size);

        // Keeps surfaces out of their own shadow.
        program.Set(_names.Offset, MathF.Max(_extents.X, _extents.Y) * 2 / Size * 1.5f);
    }

    private Matrix4x4 SunView(in Matrix4x4 turn, Vector3 middle, Vector3 extents)
    {
        // Moved by whole texels, or edges would crawl with the camera.
        var texel = new Vector3(extents.X, extents.Y, extents.X) * 2 / Size;
        var shift = Vector3.Round(middle / texel) * texel;
        var box = Matrix4x4.CreateOrthographicLeftHanded(extents.X * 2, extents.Y * 2, -extents.Z, extents.Z);
        return turn * Matrix4x4.CreateTranslation(-shift) * box * Camera.ToClipDepth;
    }

    /// <summary>
    /// Shrinks the map's area to its casters, which sharpens their shadows. Nothing outside can be in shadow, since a shadow has the
    /// same place in the map as its caster.
    /// </summary>
    private void FitToCasters(in Matrix4x4 turn, ref Vector3 middle, ref Vector3 extents)
    {
        const float margin = 1.02f;
        var casters = Bounds.Empty;
        foreach (var caster in _casters)
            casters = casters.With(caster.Bounds.Transformed(turn));
        if (casters.IsEmpty)
            return;

        Vector3 low = Vector3.Max(casters.Min, middle - extents), high = Vector3.Min(casters.Max, middle + extents);
        var fitted = Vector3.Min((high - low) / 2 * margin, extents);
        middle = new Vector3((low.X + high.X) / 2, (low.Y + high.Y) / 2, middle.Z);
        extents = new Vector3(fitted.X, fitted.Y, extents.Z);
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

        program.Set("viewProjection", _sunView);
        foreach (var caster in _casters)
        {
            MeshSender.Cull(caster, isMirrored: false);
            sender.Draw(program, caster, level);
        }
    }
}
