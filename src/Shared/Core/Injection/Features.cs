namespace EngineDI;

/// <summary>A bundle of registrations.</summary>
public interface IFeature
{
    void Visit(Container container);
}

/// <summary>Registers one object.</summary>
public sealed class Feature<T>(T feature) : IFeature
{
    public void Visit(Container container) => container.RegisterInstance(feature);
}

/// <summary>Features in the order in which they were added, those added on the way included.</summary>
public sealed class FeaturesCollection : IFeature
{
    private readonly List<IFeature> _features = [];

    public void AddFeature(IFeature feature) => _features.Add(feature);

    public void Visit(Container container)
    {
        for (int index = 0; index < _features.Count; index++)
            _features[index].Visit(container);
    }
}
