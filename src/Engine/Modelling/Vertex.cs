namespace Brakmoor.Engine.Modelling;

/// <summary>A vertex of a model under construction.</summary>
/// <param name="Edge">1 on a bevel, where paint chips. Foliage: 1 if sunlit. Ground: how far its texture has faded out.</param>
/// <param name="Light">The share of the sky that reaches it. Shapes of light: their strength.</param>
public record struct Vertex(Vector3 Position, Vector3 Normal, Vector2 Uv, Surface Surface, float Edge = 0, float Light = 1)
{
    /// <summary>The track whose offset moves this corner.</summary>
    public TrackSide Track { get; init; }

    /// <summary>The part of a scene that it belongs to; see <see cref="MeshBuilder.Part"/>.</summary>
    public short Part { get; init; }

    /// <summary>The offset to the same vertex of the track's next link.</summary>
    public Vector3 Travel { get; init; }

    /// <summary>The square root of the baked lamplight, 0 to 1. It and the part share the travel's bytes, so tracks have neither.</summary>
    public float Lamplight { get; init; }
}

/// <summary>Which of a material's two track offsets moves a corner.</summary>
public enum TrackSide : sbyte
{
    Left = -1,
    None = 0,
    Right = 1,
}
