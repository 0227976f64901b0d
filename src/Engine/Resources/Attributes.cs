namespace Brakmoor.Engine.Resources;

/// <summary>What <see cref="ResourceStore.AddFrom"/> looks for.</summary>
public abstract class ResourceAttribute : Attribute;

/// <summary>
/// Declares a template's path. Put it on the constructor of the template's root component. A class with several
/// variants has one method for each instead, which fills a new component; a template without its own class is a
/// static method that returns its root.
/// </summary>
[AttributeUsage(AttributeTargets.Constructor | AttributeTargets.Method, AllowMultiple = true)]
public sealed class TemplateAttribute(string path) : ResourceAttribute
{
    public string Path => path;

    /// <inheritdoc cref="Template.IsHeavy"/>
    public bool IsHeavy { get; set; }
}

/// <summary>
/// Declares an asset's path. Put it on a constructor or a static method, which runs once,
/// when the asset is first loaded.
/// </summary>
[AttributeUsage(AttributeTargets.Constructor | AttributeTargets.Method, AllowMultiple = true)]
public sealed class AssetAttribute(string path) : ResourceAttribute
{
    public string Path => path;
}

/// <summary>Marks a static method that takes the <see cref="ResourceStore"/> and adds a family of templates or assets.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CatalogueAttribute : ResourceAttribute;
