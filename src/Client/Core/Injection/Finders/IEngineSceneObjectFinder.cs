namespace EngineDI.Finders;

/// <summary>Finds a scene object by a path, or throws a <see cref="ContainerException"/>.</summary>
public interface IEngineSceneObjectFinder
{
    SceneObject Find(string path);
}
