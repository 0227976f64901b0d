namespace MorvelLib.SharedLogic.Modules;

/// <summary>Hosts named copies of one module, each with a container of its own, and saves them as one state.</summary>
public abstract class CompositeModule<T> : SharedLogicModule<CompositeModuleState>, IDependent where T : ISharedLogicModule
{
    protected SortedDictionary<string, T> Modules { get; } = new(StringComparer.Ordinal);

    /// <summary>Keeps states saved under names that no longer have a sub-module.</summary>
    public override byte[] SerializedState
    {
        get
        {
            foreach (var (name, module) in Modules)
                State.ModulesDict[name] = module.SerializedState;

            return base.SerializedState;
        }
        set => base.SerializedState = value;
    }

    public static T InstantiateSharedLogicModule(Container container, Type type, bool instantBuildUp)
    {
        var module = ModuleProvider.Construct(container, type);
        if (instantBuildUp)
            container.BuildUp(type, module);

        return (T)module;
    }

    public virtual void OnInjected()
    {
        foreach (string name in GetModuleNames())
            Modules[name] = InstantiateSharedLogicModule(GetDependencyInjectionContainer(name), typeof(T), instantBuildUp: true);

        OnInitialize();
    }

    protected virtual IEnumerable<string> GetModuleNames() => [];

    /// <summary>Called when the sub-modules exist, before they have states.</summary>
    protected virtual void OnInitialize()
    {
    }

    protected virtual Container GetDependencyInjectionContainer(string moduleName)
    {
        var container = new Container { ParentContainer = Container };
        CustomizeDependencyInjectionContainer(moduleName, container);
        return container;
    }

    /// <summary>Override it to register dependencies for a single sub-module.</summary>
    protected virtual void CustomizeDependencyInjectionContainer(string moduleName, Container container)
    {
    }

    protected override void OnStateReplaced()
    {
        foreach (var (name, module) in Modules)
        {
            if (State.ModulesDict.TryGetValue(name, out byte[]? saved))
                module.SerializedState = saved;
            else
                module.MakeDefaultState();
        }
    }
}
