namespace Brakmoor.Client.Ui.Framework;

/// <summary>An element that has a badge path, relative to its badge's root.</summary>
public interface IPathProvider
{
    /// <summary>A new handler is called at once with the current path. An empty path means no badge.</summary>
    event Action<string> OnBadgePathUpdated;

    /// <summary>Called when the element's badge has been in view.</summary>
    void OnPathAcuired() { }
}

/// <summary>Item data that has a relative badge path.</summary>
public interface IPathSource
{
    string GetPath();
}

/// <summary>Item data that wants to know when its badge has been in view.</summary>
public interface IAttentivePathSource
{
    void BadgeDispalyed();
}
