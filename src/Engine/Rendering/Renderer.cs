namespace Brakmoor.Engine.Rendering;

/// <summary>A component that is drawn while it is enabled.</summary>
public abstract class Renderer : Component
{
    private Material _material;
    private bool _ownsMaterial;

    private protected Renderer(Material material) => _material = material;

    /// <summary>May be shared with other renderers. To change only this one, use <see cref="OwnMaterial"/>.</summary>
    public Material Material
    {
        get => _material;
        set
        {
            _ownsMaterial &= value == _material;
            _material = value;
        }
    }

    /// <summary>Its material, replaced by a private copy on first access.</summary>
    public Material OwnMaterial
    {
        get
        {
            if (!_ownsMaterial)
            {
                _material = _material.Copy();
                _ownsMaterial = true;
            }
            return _material;
        }
    }

    /// <summary>Among see-through meshes, and among sprites, a higher order is drawn over a lower one, whichever is nearer.</summary>
    public int SortingOrder { get; set; }

    /// <summary>Its bounds in world space.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Its index in the stage's list while it is enabled.</summary>
    internal int? StageIndex { get; set; }

    protected override void OnEnabled() => World.Stage.Add(this);

    protected override void OnDisabled() => World.Stage.Remove(this);

    /// <summary>Returns false for a non-finite position. The first such position is logged.</summary>
    private protected bool Accepts(Vector3 position)
    {
        if (position.IsFinite())
            return true;

        Refuse("A position");
        return false;
    }
}
