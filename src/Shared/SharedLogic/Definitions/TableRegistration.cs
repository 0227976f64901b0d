using System.Reflection;
using EngineDI.Providers;

namespace MorvelLib.Serialization;

/// <summary>Registers the tables of a definitions object as dependencies.</summary>
public static class TableRegistration
{
    /// <summary>
    /// Registers each public field under its type, and again under its page name. Resolving always returns the current page.
    /// </summary>
    public static Container RegisterTables(this Container container, object definitions)
    {
        foreach (var table in definitions.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            var provider = new ProviderWrapper<object>(new CustomProvider<object>(() => table.GetValue(definitions)));
            container.RegisterTypeProviderWithInheritance(table.FieldType, provider);
            if (table.GetCustomAttribute<GooglePageRefAttribute>() is { } page)
                container.RegisterTypeProviderWithInheritance(table.FieldType, provider, page.PageName);
        }

        return container;
    }
}
