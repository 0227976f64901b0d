using System.Runtime.InteropServices;

namespace Brakmoor.Engine.Rendering;

/// <summary>
/// The groups in which meshes are drawn, in order: the most occluding and most expensive first. A software renderer
/// then shades the many near pixels while the many far triangles are prepared.
/// </summary>
internal enum DrawGroup
{
    NearModels,
    NearScenery,
    NearGround,
    FarModels,
    FarScenery,
    Foliage,
    Grass,
    Ground,
    SeeThrough,
}

/// <summary>One mesh to draw.</summary>
/// <param name="Model">The model that it is part of, if any.</param>
internal readonly record struct DrawItem(MeshRenderer Renderer, DrawGroup Group, int Level, ModelRoot? Model);

/// <summary>The meshes that a view sees, each with its level of detail, in drawing order. Needs no window.</summary>
internal sealed class DrawList
{
    // In metres, before scaling by the quality.
    private const float NearReach = 12, GrassReach = 26;

    private readonly List<DrawItem> _items = [];
    private readonly List<ulong> _keys = [];

    public ReadOnlySpan<DrawItem> All => CollectionsMarshal.AsSpan(_items);

    public void Gather(Stage stage, in CameraView view)
    {
        _items.Clear();
        _keys.Clear();
        foreach (var renderer in stage.Renderers)
        {
            if (renderer is InstancedRenderer { InstancingIsSupported: false })
                continue;
            if (renderer is MeshRenderer mesh && view.Camera.Sees(mesh.SceneObject) && view.MayShow(mesh.Bounds))
                Add(mesh, view);
        }
        CollectionsMarshal.AsSpan(_keys).Sort(CollectionsMarshal.AsSpan(_items));
    }

    /// <summary>The items from one group up to and including another.</summary>
    public ReadOnlySpan<DrawItem> Groups(DrawGroup first, DrawGroup last)
    {
        var items = CollectionsMarshal.AsSpan(_items);
        while (items.Length > 0 && items[0].Group < first)
            items = items[1..];
        while (items.Length > 0 && items[^1].Group > last)
            items = items[..^1];
        return items;
    }

    /// <summary>A key that sorts by order first, and then from the far to the near.</summary>
    public static ulong BackToFront(int sortingOrder, float distance) =>
        (ulong)(Math.Clamp(sortingOrder, short.MinValue, short.MaxValue) - short.MinValue) << 32 | ~FrontToBack(distance);

    // The bits of positive numbers sort as the numbers do.
    private static uint FrontToBack(float distance) => BitConverter.SingleToUInt32Bits(distance);

    private void Add(MeshRenderer renderer, in CameraView view)
    {
        var model = renderer.SceneObject.GetAbove<ModelRoot>();
        float distance = Vector3.Distance(view.Eye, model?.Transform.Position ?? renderer.Bounds.ClosestPoint(view.Eye));
        distance += renderer.DistanceBias;
        float reduced = view.DetailDistance(distance);
        var group = GroupOf(renderer, model, isNear: reduced < NearReach, view);
        if (group == DrawGroup.Grass && (!view.Quality.HasGrass || reduced > GrassReach))
            return;

        int level = renderer.LevelAt(group == DrawGroup.Grass && !view.Quality.HasRichScenery ? float.MaxValue : reduced);
        if (renderer is not InstancedRenderer && renderer.Mesh.Pieces(level).Length == 0)
            return;

        // Solids nearest first, so that hidden pixels are never lit.
        ulong order = group == DrawGroup.SeeThrough ? BackToFront(renderer.SortingOrder, distance) : FrontToBack(distance);
        _keys.Add((ulong)group << 56 | order);
        _items.Add(new DrawItem(renderer, group, level, model));
    }

    private static DrawGroup GroupOf(MeshRenderer renderer, ModelRoot? model, bool isNear, in CameraView view) => renderer.Material switch
    {
        { IsSeeThrough: true } => DrawGroup.SeeThrough,
        { Shading: Shading.Ground } => isNear && !view.HasMirrorFloor ? DrawGroup.NearGround : DrawGroup.Ground,
        { Shading: Shading.Grass } => DrawGroup.Grass,
        { Shading: Shading.Foliage } => DrawGroup.Foliage,
        _ when model != null || renderer.Shadow == Shadow.Moving => isNear ? DrawGroup.NearModels : DrawGroup.FarModels,
        _ => isNear ? DrawGroup.NearScenery : DrawGroup.FarScenery,
    };
}
