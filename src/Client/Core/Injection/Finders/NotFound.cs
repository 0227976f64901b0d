namespace EngineDI.Finders;

/// <summary>The errors of finders and providers that search the scenes.</summary>
internal static class NotFound
{
    public static ContainerException Object(string path) => new($"Can't find scene object \"{path}\"");

    public static ContainerException Component<T>(string where) => new($"Can't find component \"{typeof(T).FullName}\"{where}");
}
