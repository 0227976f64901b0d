/*
 * Completes the engine's start in OnSharedLogicInitialized: it upgrades an older profile one
 * version at a time and then loads the modules that ask for it. The order matters, since Load may
 * rely on states in the current layout.
 */
using EngineDI.Providers;
using MorvelLib.Serialization;
using MorvelLib.SharedLogic.StateUpgrading;
using S;

namespace MorvelLib.SharedLogic;

/// <summary>The game's rules engine: it brings an old profile up to date and then loads the modules.</summary>
public sealed class SharedLogicCore(UserProfile state, Definitions defs, TimeProvider clock, IFeature? feature = null)
    : SharedLogicDefault<Definitions>(state, defs, clock, feature)
{
    /// <summary>
    /// New profiles are stamped with this number and skip upgrading. An upgrader with a higher
    /// target is not run, so raise it along with a new step.
    /// </summary>
    public const int CurrentStateVersion = 6;

    protected override void OnSharedLogicInitialized()
    {
        if (_state.Version < CurrentStateVersion)
            UpgradeState();

        foreach (var module in ModulesByPriority.OfType<ILoadableModule>())
            module.Load();
    }

    private void UpgradeState()
    {
        var upgraders = BuildStateUpgraders();
        // A profile at version 4 takes steps 5 and 6; a version without an upgrader is only
        // counted.
        for (int version = Math.Max(_state.Version, 0) + 1; version <= CurrentStateVersion; version++)
        {
            upgraders.GetValueOrDefault(version)?.UpgradeState();
            // Set after each step, so if one throws, the version names the last step completed.
            _state.Version = version;
        }
    }

    /// <summary>Upgraders get a container of their own, which also provides the modules' live states.</summary>
    private Dictionary<int, IStateUpgrader> BuildStateUpgraders()
    {
        var container = new Container().RegisterInstance(Defs).RegisterTables(Defs);
        foreach (var module in Modules)
        {
            container.RegisterTypeProvider(module.GetType(), new InstanceProviderNonGeneric(module));
            container.RegisterTypeProvider(module.LiveState.GetType(), new InstanceProviderNonGeneric(module.LiveState));
        }

        var upgraders = new Dictionary<int, IStateUpgrader>();
        foreach (var type in TypeScan.Implementing<IStateUpgrader>())
        {
            var upgrader = (IStateUpgrader)Activator.CreateInstance(type)!;
            container.BuildUp(type, upgrader);
            // Throws if two upgraders have the same target.
            upgraders.Add(upgrader.TargetStateId, upgrader);
        }

        return upgraders;
    }
}
