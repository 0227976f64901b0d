namespace EngineDI.Providers;

/// <summary>A provider as the container keeps it, without its type.</summary>
public interface IProviderWrapper
{
    object? GetObject(Container container);
}
