namespace MorvelLib.Utils;

/// <summary>Makes its object known to the <see cref="TagRegistry"/> for as long as it exists.</summary>
public sealed class Tag(params string[] tags) : Component
{
    public IReadOnlyList<string> Tags => tags;

    protected override void OnCreated() => TagRegistry.AddObject(this);

    protected override void OnDestroyed() => TagRegistry.RemoveObject(this);
}
