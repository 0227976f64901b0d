using System.Reflection;
using System.Runtime.CompilerServices;
using EngineDI.Providers;

namespace MorvelLib.SharedLogicBase;

/// <summary>Creates one module on first request.</summary>
internal sealed class ModuleProvider(Type moduleType) : IProviderWrapper
{
    private IHostedModule? _instance;

    /// <summary>Why the module could not be built. Kept here, because the container swallows what a provider throws.</summary>
    public Exception? Failure { get; private set; }

    public object? GetObject(Container container)
    {
        if (_instance is not null || Failure is not null)
            return _instance;

        try
        {
            // Stored before its dependencies are injected, so that modules may depend on each other in a cycle.
            _instance = Construct(container, moduleType);
            container.BuildUp(moduleType, _instance);
        }
        catch (Exception error)
        {
            Failure = error;
        }

        return _instance;
    }

    // The constructor creates the module's events, which need the container: so it is set first.
    public static IHostedModule Construct(Container container, Type moduleType)
    {
        var constructor = moduleType.GetConstructor(Type.EmptyTypes) ?? throw new MissingMethodException(moduleType.Name, ".ctor");
        var module = (IHostedModule)RuntimeHelpers.GetUninitializedObject(moduleType);
        module.Container = container;
        constructor.Invoke(module, BindingFlags.DoNotWrapExceptions, binder: null, parameters: null, culture: null);
        return module;
    }
}
