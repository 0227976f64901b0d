namespace Brakmoor.Engine.Modelling;

/// <summary>Scatters plants and stones over the ground. The result is the same on every machine and has no colliders.</summary>
/// <param name="halfSize">Half the width (x) and length (z) of the area around the origin.</param>
/// <param name="groundHeight">The height of the ground at x and z.</param>
public sealed class EnvironmentGenerator(Vector2 halfSize, Func<float, float, float> groundHeight)
{
    /// <summary>The distance over which the ground's slope is measured, in metres.</summary>
    private const float SlopeStep = 0.3f;

    public IReadOnlyList<EnvironmentGeneratorLayer> Layers { get; init; } = [];

    /// <summary>Returns the objects of all enabled layers.</summary>
    public IEnumerable<ScatteredObject> Generate() => Layers.Where(layer => layer.Enabled).SelectMany(Generate);

    /// <summary>
    /// Returns one layer's objects, at most one per cell of a grid. They come in random order, so any prefix covers the whole
    /// area more thinly, as a coarser level of detail needs it.
    /// </summary>
    public IEnumerable<ScatteredObject> Generate(EnvironmentGeneratorLayer layer) => Scatter(layer).Take(layer.MaxObjects);

    /// <summary>Appends the shapes of all objects to a mesh that is being baked.</summary>
    public void BakeInto(MeshData mesh)
    {
        foreach (var scattered in Generate())
            mesh.Append(scattered.Item.Shape, scattered.Placement, scattered.Tone);
    }

    private static int[] Shuffled(int count, RandomSource random)
    {
        int[] order = [.. Enumerable.Range(0, count)];
        for (int i = count - 1; i > 0; i--)
        {
            int other = random.Range(0, i + 1);
            (order[i], order[other]) = (order[other], order[i]);
        }

        return order;
    }

    private static EnvironmentGeneratorItem Pick(IReadOnlyList<EnvironmentGeneratorItem> items, RandomSource random)
    {
        float left = random.Value() * items.Sum(item => item.Probability);
        foreach (var item in items)
        {
            left -= item.Probability;
            if (left < 0)
                return item;
        }

        return items[^1];
    }

    private IEnumerable<ScatteredObject> Scatter(EnvironmentGeneratorLayer layer)
    {
        var random = new RandomSource(layer.Name.Aggregate(0L, (seed, letter) => seed * 31 + letter));
        var cells = Vector2.Round(halfSize * 2 * MathF.Sqrt(layer.Density));
        int columns = (int)cells.X;
        foreach (int cell in Shuffled(columns * (int)cells.Y, random))
        {
            var jitter = new Vector2(random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f)) * layer.PositionDistortion;
            var at = (new Vector2(cell % columns + 0.5f, cell / columns + 0.5f) + jitter) / cells * halfSize * 2 - halfSize;
            if (random.Value() < layer.LayerMask(at.X, at.Y))
                yield return Place(layer, at, random);
        }
    }

    private ScatteredObject Place(EnvironmentGeneratorLayer layer, Vector2 at, RandomSource random)
    {
        var item = Pick(layer.Items, random);
        var position = at.OnGround(groundHeight(at.X, at.Y));
        var tilt = item.AllignWithNormal ? Quaternion.FromToRotation(Vector3.UnitY, NormalAt(position)) : Quaternion.Identity;
        return new ScatteredObject(
            item,
            position - Vector3.UnitY * layer.Depth,
            tilt * Quaternion.Yaw(random.Range(0, 360f)),
            item.Scale * (1 + random.Range(-1f, 1f) * layer.ScaleDistortion),
            1 + random.Range(-1f, 1f) * layer.ToneDistortion);
    }

    private Vector3 NormalAt(Vector3 ground) => new Vector3(
        ground.Y - groundHeight(ground.X + SlopeStep, ground.Z), SlopeStep, ground.Y - groundHeight(ground.X, ground.Z + SlopeStep));
}
