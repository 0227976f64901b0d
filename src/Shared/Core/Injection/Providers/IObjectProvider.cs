namespace EngineDI.Providers;

/// <summary>Finds or creates the object behind a registration.</summary>
public interface IObjectProvider<out T>
{
    /// <param name="container">The container that holds the registration, which may be a parent of the one that was asked.</param>
    T? GetObject(Container container);
}
