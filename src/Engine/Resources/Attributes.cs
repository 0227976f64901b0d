namespace Brakmoor.Engine.Resources;

/// <summary>What <see cref="ResourceStore.AddFrom"/> looks for.</summary>
public abstract class ResourceAttribute : Attribute;

/// <summary>
/// Names the path under which a template is loaded. It stands on the constructor of the component that is the
/// template's root. A class with several looks has a method for each instead, which fills a new component; a
/// template without a class of its own is a static method that answers its root.
/// </summary>
[AttributeUsage(AttributeTargets.Constructor | AttributeTargets.Method, AllowMultiple = true)]
public sealed class TemplateAttribute(string path) : ResourceAttribute
{
    public string Path => path;

    /// <inheritdoc cref="Template.IsHeavy"/>
    public bool IsHeavy { get; set; }
}

/// <summary>
/// Names the path under which an asset is loaded. It stands on a constructor or a static method, which runs once,
/// when the asset is first asked for.
/// </summary>
[AttributeUsage(AttributeTargets.Constructor | AttributeTargets.Method, AllowMultiple = true)]
public sealed class AssetAttribute(string path) : ResourceAttribute
{
    public string Path => path;
}

/// <summary>Stands on a static method that takes the <see cref="ResourceStore"/> and adds a whole family of templates or assets.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CatalogueAttribute : ResourceAttribute;
