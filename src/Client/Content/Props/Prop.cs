using Brakmoor.Client.Render.Cameras;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>An object on a map, in its own coordinates: its visuals and its colliders.</summary>
public abstract record Prop
{
    /// <summary>
    /// How far neighbouring planks overlap, in metres. From 15 m on, a gap between them would be thinner than a pixel and break into dots.
    /// </summary>
    protected const float PlankOverlap = 0.002f;

    /// <summary>Half the width and half the length of the ground that must be level for it.</summary>
    public virtual Vector2 Footing => Vector2.Zero;

    /// <summary>See <see cref="SceneryPart.IsHull"/>.</summary>
    public virtual bool IsHull => false;

    /// <summary>Its lamps, whose light is baked into the scenery.</summary>
    public virtual IEnumerable<BakedLamp> Lamps => [];

    /// <param name="seed">Varies the look between instances. The colliders stay the same.</param>
    public abstract void Build(MeshBuilder builder, int seed);

    /// <summary>Creates objects with the prop's colliders; see <see cref="Solid"/>.</summary>
    public abstract IEnumerable<SceneObject> Solids();

    /// <summary>
    /// Whether the builder is making the near level of detail. Most of a map is far, and there every triangle counts. The near level
    /// casts the shadow, so a far one that is smaller would lie in it.
    /// </summary>
    internal static bool IsNear(MeshBuilder builder) => builder.Smallest <= 0.1f;
}
