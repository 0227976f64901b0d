using EngineDI.Providers;

namespace GameServerProtocol.Sources.Extensions;

/// <summary>Registrations for objects whose types are known only at run time.</summary>
public static class ContainerExtensions
{
    public static void RegisterInstanceAs(this Container container, Type type, object instance) =>
        container.RegisterTypeProvider(type, new InstanceProviderNonGeneric(instance));

    /// <summary>Registers one object under every interface that it implements, except the excluded ones.</summary>
    public static void RegisterInstanceInterfaces(this Container container, object dependency, params Type[] excludedInterfacesTypes)
    {
        foreach (var type in dependency.GetType().GetInterfaces().Except(excludedInterfacesTypes))
            container.RegisterInstanceAs(type, dependency);
    }
}
