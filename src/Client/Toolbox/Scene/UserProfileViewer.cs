/*
 * Takes a snapshot of the shared logic for inspection. OnStart only resolves the logic, and
 * Refresh does nothing before that. The properties keep their values until the next call of
 * Refresh, so it must be called again to see newer state.
 */
using System.Reflection;
using MorvelLib.SharedLogicBase;
using S;

namespace Brakmoor.Client.Toolbox;

/// <summary>A debugging aid that exposes the player's saved state and each module's queries.</summary>
public sealed class UserProfileViewer : Component
{
    private ISharedLogic? _sharedLogic;

    public UserProfile? ReadonlyUserProfile { get; private set; }

    public IReadOnlyList<object> ModulesStates { get; private set; } = [];

    /// <summary>The queries of each module, without its commands.</summary>
    public IReadOnlyDictionary<object, MethodInfo[]> ModulesPublicMethods { get; private set; } = new Dictionary<object, MethodInfo[]>();

    public void Refresh()
    {
        if (_sharedLogic is not { } logic)
            return;

        // The module types are known only at run time, so the generic GetModule is closed over
        // each of them by reflection.
        var getModule = typeof(ISharedLogic).GetMethod(nameof(ISharedLogic.GetModule))!;
        object[] modules = [.. logic.SerializableModules.Select(type => getModule.MakeGenericMethod(type).Invoke(logic, null)!)];
        ReadonlyUserProfile = logic.Serializer.Deserialize<UserProfile>(logic.SerializedState);
        ModulesPublicMethods = modules.ToDictionary(module => module, QueriesOf);
        ModulesStates = [.. modules.OfType<ISharedLogicModule>().Select(module => module.RawState)];
    }

    protected override void OnStart() => _sharedLogic = ContainerHolder.Container.Resolve<ISharedLogic>();

    /// <summary>
    /// Leaves out inherited methods, commands and virtual methods, which include implementations of
    /// interface methods. Getters of public properties pass the filter.
    /// </summary>
    private static MethodInfo[] QueriesOf(object module) =>
    [
        .. module.GetType()
            .GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            .Where(method => !method.IsVirtual && !method.IsDefined(typeof(SharedCommandAttribute))),
    ];
}
