namespace EngineDI.Providers;

/// <summary>Returns one given object.</summary>
public sealed class InstanceProvider<T>(T instance) : IObjectProvider<T>
{
    public T GetObject(Container container) => instance;
}
