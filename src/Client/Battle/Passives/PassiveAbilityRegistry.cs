/*
 * Maps ids to marked classes once, on first use, and builds a new instance from that map on every
 * call.
 */
namespace Gameplay.PassiveAbilities;

/// <summary>Creates triggers and effects by their ids, with their dependencies injected. Returns null for an unknown id.</summary>
internal static class PassiveAbilityRegistry
{
    private static readonly Dictionary<string, Type> Triggers = Find<PassiveAbilityTriggerTracker>(mark => mark.TriggerId);
    private static readonly Dictionary<string, Type> Effects = Find<PassiveAbilityEffectTracker>(mark => mark.EffectId);

    public static IPassiveAbilityTrigger? CreateTrigger(string triggerId) => (IPassiveAbilityTrigger?)Create(Triggers, triggerId);

    public static IPassiveAbilityEffect? CreateEffect(string effectId) => (IPassiveAbilityEffect?)Create(Effects, effectId);

    /// <summary>
    /// Scans only the assembly that declares the mark. Two classes with the same id make
    /// ToDictionary throw, which fails the registry's static initialisation.
    /// </summary>
    private static Dictionary<string, Type> Find<TMark>(Func<TMark, string> idOf) where TMark : Attribute =>
        TypeScan.Marked<TMark>(typeof(TMark).Assembly).ToDictionary(entry => idOf(entry.Attribute), entry => entry.Type);

    private static object? Create(Dictionary<string, Type> types, string id)
    {
        if (!types.TryGetValue(id, out var type))
            return null;

        // The class needs a public parameterless constructor, and its injected fields are not yet
        // set while that constructor runs.
        object instance = Activator.CreateInstance(type)!;
        ContainerHolder.Inject(instance);
        return instance;
    }
}
