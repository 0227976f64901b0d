namespace Brakmoor.Engine.Rendering;

/// <summary>A component that is seen while it is enabled.</summary>
public abstract class Renderer : Component
{
    private Material _material;
    private bool _ownsMaterial;

    private protected Renderer(Material material) => _material = material;

    /// <summary>Possibly shared with other renderers: to change only this one, ask for <see cref="OwnMaterial"/>.</summary>
    public Material Material
    {
        get => _material;
        set => (_material, _ownsMaterial) = (value, _ownsMaterial && value == _material);
    }

    /// <summary>Its material, replaced by a copy when this is first asked.</summary>
    public Material OwnMaterial
    {
        get
        {
            if (!_ownsMaterial)
                (_material, _ownsMaterial) = (_material.Copy(), true);
            return _material;
        }
    }

    /// <summary>Among see-through meshes, and among sprites, a higher order is drawn over a lower one, whichever is nearer.</summary>
    public int SortingOrder { get; set; }

    /// <summary>Around what it shows, in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Its place in the stage's list while it is enabled.</summary>
    internal int? StageIndex { get; set; }

    protected override void OnEnabled() => World.Stage.Add(this);

    protected override void OnDisabled() => World.Stage.Remove(this);

    /// <summary>False for a place that is not a number; the first such place is logged.</summary>
    private protected bool Accepts(Vector3 position)
    {
        if (position.IsFinite())
            return true;

        Refuse("A position");
        return false;
    }
}
