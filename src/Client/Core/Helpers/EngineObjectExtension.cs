/*
 * Lets code that holds an object, a component or a transform search the same scene object, since
 * each overload ends in its Get or All. T is constrained only to a class, so that interfaces,
 * which are not components themselves, can be asked for.
 */
namespace Brakmoor.Client.Core;

/// <summary>Finds the components of an object by an interface.</summary>
public static class EngineObjectExtension
{
    public static T? GetInterface<T>(this SceneObject sceneObject) where T : class => sceneObject.Get<T>();

    public static T? GetInterface<T>(this Component component) where T : class => component.SceneObject.Get<T>();

    public static T? GetInterface<T>(this Transform transform) where T : class => transform.SceneObject.Get<T>();

    public static IEnumerable<T> GetInterfaces<T>(this SceneObject sceneObject) where T : class => sceneObject.All<T>();

    public static IEnumerable<T> GetInterfaces<T>(this Component component) where T : class => component.SceneObject.All<T>();

    public static IEnumerable<T> GetInterfaces<T>(this Transform transform) where T : class => transform.SceneObject.All<T>();
}
