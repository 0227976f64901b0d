using MorvelLib.SharedLogicClient.Gameplay.Abilities;

namespace Gameplay.Abilities;

/// <summary>Creates the handlers and descriptor providers of the ability types. Throws for an unknown type.</summary>
internal static class AbilityRegistry
{
    private static readonly Dictionary<string, Type> Handlers = TypeScan.Marked<AbilityHandlerAttribute>(typeof(AbilityHandler).Assembly)
        .ToDictionary(entry => entry.Attribute.HandledAbility, entry => entry.Type);

    public static bool Contains(string abilityTypeId) => Handlers.ContainsKey(abilityTypeId);

    /// <summary>The handler's dependencies are not injected yet.</summary>
    public static AbilityHandler CreateHandler(string abilityTypeId) => (AbilityHandler)Activator.CreateInstance(Handlers[abilityTypeId])!;

    public static DamageableDescriptorsProvider CreateProvider(string abilityTypeId)
    {
        // Each handler names its provider as the type argument of its base class.
        object provider = Activator.CreateInstance(Handlers[abilityTypeId].BaseType!.GenericTypeArguments[0])!;
        ContainerHolder.Inject(provider);
        return (DamageableDescriptorsProvider)provider;
    }
}
