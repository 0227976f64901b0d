using System.Reflection;

namespace QV.Common;

/// <summary>Names the template of a workshop card, if that differs from its class.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class WorkshopWidgetTemplateNameAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Finds the template name of a workshop card.</summary>
public static class WorkshopWidgetTemplateNameExtension
{
    public static string GetTemplateName(this Type type) =>
        type.GetCustomAttribute<WorkshopWidgetTemplateNameAttribute>()?.Name is { Length: > 0 } name ? name : type.Name;
}
