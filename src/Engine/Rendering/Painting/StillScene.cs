using System.Runtime.InteropServices;

namespace Brakmoor.Engine.Rendering;

/// <summary>
/// Counts the frames for which the main camera's image has stayed the same, by comparing everything that it is drawn from. Whatever
/// moves by itself, such as the sky, leaves or a shield, counts as changed.
/// </summary>
internal sealed class StillScene
{
    // What the last view was drawn from, in the order of the comparison.
    private readonly List<object?> _objects = [];
    private readonly List<byte> _values = [];
    private int _objectCount, _valueCount;
    private bool _hasChanged;
    private int _frames;

    /// <summary>Call once a frame. Returns 0 if the image has changed.</summary>
    /// <param name="sprites">How many sprites the view shows.</param>
    public int CountFrames(
        Stage stage, in CameraView view, (int, int) screenSize, Lighting lighting, ReadOnlySpan<DrawItem> meshes, int sprites)
    {
        _objectCount = _valueCount = 0;
        _hasChanged = false;
        if (sprites == 0 && !MovesByItself(stage, view, meshes))
        {
            Compare(screenSize);
            CompareView(view);
            lighting.CompareTo(this);
            foreach (ref readonly var mesh in meshes)
                CompareMesh(mesh);
        }

        _hasChanged |= _objectCount == 0 || _objects.Count != _objectCount || _values.Count != _valueCount;
        CollectionsMarshal.SetCount(_objects, _objectCount);
        CollectionsMarshal.SetCount(_values, _valueCount);
        return _frames = _hasChanged ? 0 : _frames + 1;
    }

    public void Compare(object? value)
    {
        if (_objectCount == _objects.Count)
            _objects.Add(this);
        _hasChanged |= _objects[_objectCount] != value;
        _objects[_objectCount++] = value;
    }

    public void Compare<T>(in T value) where T : unmanaged => Compare(new ReadOnlySpan<T>(in value));

    public void Compare<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(values);
        int end = _valueCount + bytes.Length;
        _hasChanged |= end > _values.Count;
        CollectionsMarshal.SetCount(_values, Math.Max(end, _values.Count));
        var before = CollectionsMarshal.AsSpan(_values)[_valueCount..end];
        _hasChanged |= !bytes.SequenceEqual(before);
        bytes.CopyTo(before);
        _valueCount = end;
    }

    private static bool MovesByItself(Stage stage, in CameraView view, ReadOnlySpan<DrawItem> meshes)
    {
        if (!view.IsIndoors || stage.LightProbes != null)
            return true;
        if (view.Camera is { Halo: not null } or { Subject: not null } or { Effect.IsFixed: false })
            return true;

        foreach (ref readonly var mesh in meshes)
        {
            if (mesh.Renderer is InstancedRenderer || mesh.Renderer.Material.Shading is not (Shading.Solid or Shading.Ground or Shading.Air))
                return true;
        }
        return false;
    }

    private void CompareView(in CameraView view)
    {
        Compare(view.Camera);
        Compare(view.Camera.Effect);
        Compare(view.Look);
        Compare(view.Quality);
        Compare(view.ViewProjection);
        Compare(view.Centre);
        Compare(view.HasMirrorFloor);
    }

    private void CompareMesh(in DrawItem item)
    {
        var renderer = item.Renderer;
        Compare(renderer);
        Compare(renderer.Mesh);
        Compare(renderer.Material);
        Compare((item.Level, renderer.Version, renderer.Material.Version));
    }
}
