namespace MorvelLib.Utils;

/// <summary>Registers its object with the <see cref="TagRegistry"/> until it is destroyed.</summary>
public sealed class Tag(params string[] tags) : Component
{
    public IReadOnlyList<string> Tags => tags;

    protected override void OnCreated() => TagRegistry.AddObject(this);

    protected override void OnDestroyed() => TagRegistry.RemoveObject(this);
}
