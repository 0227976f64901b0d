using System.Collections.Concurrent;

namespace Brakmoor.Engine.Resources;

/// <summary>How to build a tree of scene objects. To instantiate it is to run its builder; nothing is ever cloned.</summary>
public sealed class Template(string path, Func<SceneObject> build)
{
    private readonly ConcurrentStack<SceneObject> _stock = [];
    private SceneObject? _prototype;

    public string Path => path;

    /// <summary>The last part of the path, and the name of every instance.</summary>
    public string Name { get; } = path[(path.LastIndexOf('/') + 1)..];

    /// <summary>
    /// The builder takes long, and touches nothing but its own tree and what is safe for threads: an asynchronous
    /// load runs it beside the frames.
    /// </summary>
    public bool IsHeavy { get; init; }

    /// <summary>An inert instance that is built once, for reading values off the template. It never enters a world.</summary>
    public SceneObject Prototype => _prototype ??= Create();

    /// <summary>A new, inert instance: its fields can still be set before it is added to a world.</summary>
    public SceneObject Create() => _stock.TryPop(out var ready) ? ready : Build();

    /// <summary>A new, inert instance, by a component on its root.</summary>
    public T Create<T>() where T : class =>
        Create().Get<T>() ?? throw new InvalidOperationException($"The template \"{path}\" has no {typeof(T).Name} on its root.");

    /// <summary>Builds an instance ahead, for a moment at which there will be no time: it is the next one to be created.</summary>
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
