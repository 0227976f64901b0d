/*
 * Finds a scene object by walking a path of names. Find checks and splits the path, FindStart
 * picks the first object, and Descend goes one level down for each further segment. A step without
 * a match throws, so the result is never null.
 */
namespace EngineDI.Finders;

/// <summary>Follows a path such as "/Menu/*/Title", in which "*" is the first active child and a leading "/" asks for a root.</summary>
public sealed class EngineMaskFinder(World world) : IEngineSceneObjectFinder
{
    public const string PathSeparator = "/";
    public const string AnyActiveMask = "*";

    public SceneObject Find(string path)
    {
        bool isRooted = path.StartsWith(PathSeparator, StringComparison.Ordinal);
        string[] segments = (isRooted ? path[1..] : path).Split(PathSeparator);
        // Catches "", "/", "Menu//Title" and a trailing separator.
        if (segments.Contains(""))
            throw new ContainerException($"Invalid path: {path}");

        if (segments[0] == AnyActiveMask)
            throw new ContainerException($"Path can't start with symbol \"{AnyActiveMask}\"!");

        return segments.Skip(1).Aggregate(FindStart(segments[0], isRooted), Descend);
    }

    private SceneObject FindStart(string name, bool isRooted) =>
        world.ActiveObjects().FirstOrDefault(candidate => candidate.Name == name && (!isRooted || candidate.Parent == null))
        ?? throw NotFound.Object(isRooted ? PathSeparator + name : name);

    /// <summary>
    /// A named child matches even when inactive. The first match is final: if a later segment fails
    /// below it, its siblings are not tried.
    /// </summary>
    private static SceneObject Descend(SceneObject node, string segment) =>
        node.Children.FirstOrDefault(child => segment == AnyActiveMask ? child.IsActiveInHierarchy : child.Name == segment)
        ?? throw NotFound.Object($"/{node.Path}/{segment}");
}
