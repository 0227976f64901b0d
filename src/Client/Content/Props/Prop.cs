using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Something that stands on a map, on its own origin: how it looks, and beside that what is driven into.</summary>
public abstract record Prop
{
    /// <summary>Half the width and half the length of the ground that must be level for it.</summary>
    public virtual Vector2 Footing => Vector2.Zero;

    /// <param name="seed">Makes it differ from its like; its solids stay the same.</param>
    public abstract void Build(MeshBuilder builder, int seed);

    /// <summary>New objects with its colliders; see <see cref="Solid"/>.</summary>
    public abstract IEnumerable<SceneObject> Solids();

    /// <summary>Whether the builder makes what is seen from near. Most of a map is far, and there every triangle counts.</summary>
    internal static bool IsNear(MeshBuilder builder) => builder.Smallest <= 0.1f;
}
