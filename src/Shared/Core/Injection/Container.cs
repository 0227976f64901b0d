using System.Collections.Concurrent;
using EngineDI.Providers;

namespace EngineDI;

/// <summary>Finds services by type and name and fills the dependency fields of objects. A failed look-up is reported, not thrown.</summary>
public sealed class Container
{
    // Scenes that are built on another thread look up the world while the main thread registers services.
    private readonly ConcurrentDictionary<ContainerKey, IProviderWrapper> _providers = [];

    /// <summary>Asked for whatever is not registered here.</summary>
    public Container? ParentContainer { get; set; }

    public bool IgnoreResolveErrors { get; set; }

    /// <summary>The types that this container itself holds, without those of its parent.</summary>
    public IEnumerable<Type> RegisteredTypes => _providers.Keys.Select(key => key.Type);

    /// <summary>Returns false for destroyed objects, which then resolve to null. If unset, all objects count as alive.</summary>
    public Predicate<object>? IsAlive { get; set; }

    public event Action<string> OnErrorLog = delegate { };

    public event Action<Exception> OnInjectedException = delegate { };

    /// <summary>Every look-up creates and builds up a new object.</summary>
    public Container RegisterType<T>(string? name = null) where T : class, new() => RegisterType<T, T>(name);

    public Container RegisterType<TBase, TDerived>(string? name = null) where TDerived : class, TBase, new() =>
        RegisterProvider<TBase, TDerived>(new ActivatorObjectProvider<TDerived>(), name);

    /// <summary>The first look-up creates and builds up the single instance.</summary>
    public Container RegisterSingleton<T>(string? name = null) where T : class, new() => RegisterSingleton<T, T>(name);

    public Container RegisterSingleton<TBase, TDerived>(string? name = null) where TDerived : class, TBase, new() =>
        RegisterProvider<TBase, TDerived>(new SingletonProvider<TDerived>(), name);

    /// <summary>The object is returned as it is: the container does not build it up.</summary>
    public Container RegisterInstance<T>(T instance, string? name = null) =>
        RegisterTypeProvider(typeof(T), new InstanceProviderNonGeneric(instance), name);

    public Container RegisterInstance<TBase, TDerived>(TDerived instance, string? name = null) where TDerived : TBase =>
        RegisterInstance<TBase>(instance, name);

    /// <summary>Every look-up calls the function.</summary>
    public Container RegisterCustom<T>(Func<T?> provider, string? name = null) => RegisterCustom<T, T>(provider, name);

    public Container RegisterCustom<TBase, TDerived>(Func<TDerived?> provider, string? name = null) where TDerived : TBase =>
        RegisterProvider<TBase, TDerived>(new CustomProvider<TDerived>(provider), name);

    public Container RegisterProvider<T>(IObjectProvider<T> provider, string? name = null) => RegisterProvider<T, T>(provider, name);

    public Container RegisterProvider<TBase, TDerived>(IObjectProvider<TDerived> provider, string? name = null) where TDerived : TBase =>
        RegisterTypeProvider(typeof(TBase), new ProviderWrapper<TDerived>(provider), name);

    /// <summary>Replaces whatever the key held before.</summary>
    public Container RegisterTypeProvider(Type type, IProviderWrapper wrapper, string? name = null)
    {
        _providers[new ContainerKey(type, name)] = wrapper;
        return this;
    }

    /// <summary>Registers under the type and each of its base classes, but not under its interfaces.</summary>
    public Container RegisterTypeProviderWithInheritance(Type type, IProviderWrapper wrapper, string? name = null)
    {
        for (var current = type; current != null && current != typeof(object); current = current.BaseType)
            RegisterTypeProvider(current, wrapper, name);

        return this;
    }

    /// <summary>Whether this container itself holds the key; the parent is not asked.</summary>
    public bool IsRegistred<T>(string? name = null) => _providers.ContainsKey(new ContainerKey(typeof(T), name));

    public bool Unregister<T>(string? name = null) => Unregister(typeof(T), name);

    public bool Unregister(Type type, string? name = null) => _providers.TryRemove(new ContainerKey(type, name), out _);

    public T? Resolve<T>(string? name = null) => Resolve(typeof(T), name) is { } found ? (T)found : default;

    public object? Resolve(Type type, string? name = null) => Resolve(new ContainerKey(type, name), null);

    /// <summary>Resolves the service, or throws if it is missing.</summary>
    public T Require<T>(string? name = null) => Resolve<T>(name) ?? throw new ContainerException(CannotResolve(typeof(T), null));

    /// <summary>Resolves an optional service. Returns null without reporting an error if it is missing.</summary>
    public T? ResolveOptional<T>(string? name = null) =>
        IsRegistred<T>(name) ? Resolve<T>(name) : ParentContainer is { } parent ? parent.ResolveOptional<T>(name) : default;

    public void BuildUp<T>(T target) where T : class => BuildUp(typeof(T), target);

    /// <summary>Fills the dependency fields that the type declares or inherits; private ones of its base classes are not reached.</summary>
    public void BuildUp(Type type, object target)
    {
        foreach (var field in DependencyField.Of(type))
            field.Assign(target, ResolveField(field));

        if (target is not IDependent dependent)
            return;

        try
        {
            dependent.OnInjected();
        }
        catch (Exception exception)
        {
            OnInjectedException(exception);
            throw;
        }
    }

    private object? ResolveField(DependencyField field)
    {
        try
        {
            return Resolve(field.Key, field);
        }
        catch (ContainerException exception)
        {
            throw new ContainerException($"Can't resolve property {field}", exception);
        }
    }

    private object? Resolve(ContainerKey key, DependencyField? askingField)
    {
        if (!_providers.TryGetValue(key, out var provider))
            return ResolveUnregistered(key, askingField);

        object? found = provider is InstanceProviderNonGeneric held ? held.Instance : Provide(provider, key.Type, askingField);
        return found == null || IsAlive == null || IsAlive(found) ? found : null;
    }

    private object? ResolveUnregistered(ContainerKey key, DependencyField? askingField)
    {
        if (ParentContainer != null)
            return ParentContainer.Resolve(key, askingField);

        if (!IgnoreResolveErrors && askingField is not { IsOptional: true })
            OnErrorLog(CannotResolve(key.Type, askingField));

        return null;
    }

    private object? Provide(IProviderWrapper provider, Type type, DependencyField? askingField)
    {
        try
        {
            return provider.GetObject(this);
        }
        catch (Exception exception)
        {
            OnErrorLog($"{CannotResolve(type, askingField)} {exception.Message}\n{exception.StackTrace}");
            return null;
        }
    }

    private static string CannotResolve(Type type, DependencyField? askingField) =>
        $"Cannot resolve dependency for type {type.Name}" + (askingField == null ? "" : $" (field {askingField})");
}
