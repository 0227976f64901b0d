namespace Brakmoor.Client.Toolbox;

/// <summary>Shows the line after an entry of a list, unless the entry is the last.</summary>
public sealed class SeparatorHolder(SceneObject separator) : Component
{
    public void SetSeparatorMode(bool isLast) => separator.IsActive = !isLast;
}
