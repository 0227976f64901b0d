namespace Brakmoor.Engine.Physics;

/// <summary>Which pairs of layers collide; by default all do. Casts and triggers ignore it.</summary>
public sealed class LayerMatrix
{
    private const int LayerCount = 32;

    private readonly int[] _ignored = new int[LayerCount];

    public bool Collides(int layer, int other) => !LayerMask.Contains(_ignored[layer % LayerCount], other);

    /// <summary>Lets a layer pass through all layers of a mask.</summary>
    public void Ignore(int layer, int mask)
    {
        _ignored[layer] |= mask;
        for (int other = 0; other < LayerCount; other++)
            if (LayerMask.Contains(mask, other))
                _ignored[other] |= LayerMask.Of(layer);
    }
}
