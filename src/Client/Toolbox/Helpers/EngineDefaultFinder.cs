namespace EngineDI.Finders;

/// <summary>Finds an active object by its name or the end of its path; a leading "/" asks for the whole path.</summary>
public sealed class EngineDefaultFinder(World world) : IEngineSceneObjectFinder
{
    public SceneObject Find(string path) =>
        world.ActiveObjects().FirstOrDefault(candidate => Matches($"/{candidate.Path}", path)) ?? throw NotFound.Object(path);

    private static bool Matches(string fullPath, string path) =>
        path.StartsWith('/') ? fullPath == path : fullPath.EndsWith($"/{path}", StringComparison.Ordinal);
}
