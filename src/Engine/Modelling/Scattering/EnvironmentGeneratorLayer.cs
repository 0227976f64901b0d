namespace Brakmoor.Engine.Modelling;

/// <summary>One kind of ground cover of an <see cref="EnvironmentGenerator"/>.</summary>
/// <param name="Name">Also seeds its random numbers.</param>
public sealed record EnvironmentGeneratorLayer(string Name)
{
    public bool Enabled { get; init; } = true;

    /// <summary>The probability, 0 to 1, that an object at x and z is kept.</summary>
    public Func<float, float, float> LayerMask { get; init; } = static (_, _) => 1;

    /// <summary>Objects per square metre where the mask is 1.</summary>
    public float Density { get; init; } = 1;

    public int MaxObjects { get; init; } = 2000;

    /// <summary>0 puts objects on a regular grid, 1 anywhere in their cells.</summary>
    public float PositionDistortion { get; init; } = 1;

    /// <summary>The fraction by which sizes vary in each direction.</summary>
    public float ScaleDistortion { get; init; }

    /// <summary>The fraction by which brightness varies in each direction.</summary>
    public float ToneDistortion { get; init; }

    /// <summary>How far objects are sunk into the ground, in metres.</summary>
    public float Depth { get; init; }

    /// <summary>By default one item without a shape, for callers that build each object themselves.</summary>
    public IReadOnlyList<EnvironmentGeneratorItem> Items { get; init; } = [new(new MeshData())];
}

/// <summary>A shape that a layer scatters.</summary>
/// <param name="Probability">Its weight among the layer's items.</param>
public sealed record EnvironmentGeneratorItem(MeshData Shape, float Scale = 1, float Probability = 1, bool AllignWithNormal = false);

/// <summary>One object placed by an <see cref="EnvironmentGenerator"/>.</summary>
/// <param name="Tone">The factor for its colours.</param>
public readonly record struct ScatteredObject(EnvironmentGeneratorItem Item, Vector3 Position, Quaternion Rotation, float Scale, float Tone)
{
    public Matrix4x4 Placement =>
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);
}
