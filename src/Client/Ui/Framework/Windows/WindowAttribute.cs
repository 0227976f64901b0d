namespace Brakmoor.Client.Ui.Framework;

/// <summary>The name of a window class, which is also the name of its template below "Prefabs/UI/Windows".</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class WindowAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>At most one is open or waiting at a time, whatever parameters it is opened with.</summary>
    public bool IsUnique { get; init; }
}
