using System.Collections.Concurrent;

namespace Brakmoor.Engine.Resources;

/// <summary>A builder for a tree of scene objects. Instantiating runs the builder; nothing is cloned.</summary>
public sealed class Template(string path, Func<SceneObject> build)
{
    private readonly ConcurrentStack<SceneObject> _stock = [];
    private SceneObject? _prototype;

    public string Path => path;

    /// <summary>The last part of the path, and the name of every instance.</summary>
    public string Name { get; } = path[(path.LastIndexOf('/') + 1)..];

    /// <summary>
    /// The builder is slow, and touches only its own tree and thread-safe state, so an asynchronous
    /// load runs it on a background thread.
    /// </summary>
    public bool IsHeavy { get; init; }

    /// <summary>An inert instance that is built once, for reading values off the template. It never enters a world.</summary>
    public SceneObject Prototype => _prototype ??= Create();

    /// <summary>A new, inert instance: its fields can still be set before it is added to a world.</summary>
    public SceneObject Create() => _stock.TryPop(out var ready) ? ready : Build();

    /// <summary>Creates an inert instance and returns a component on its root.</summary>
    public T Create<T>() where T : class =>
        Create().Get<T>() ?? throw new InvalidOperationException($"The template \"{path}\" has no {typeof(T).Name} on its root.");

    /// <summary>Builds an instance in advance, to avoid a hitch later. The next call to create one returns it.</summary>
    public void Stock() => _stock.Push(Build());

    public void ClearStock() => _stock.Clear();

    public override string ToString() => path;

    private SceneObject Build()
    {
        var root = build();
        root.Name = Name;
        root.Template = this;
        return root;
    }
}
