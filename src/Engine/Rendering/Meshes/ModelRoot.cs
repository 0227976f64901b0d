namespace Brakmoor.Engine.Rendering;

/// <summary>
/// Makes one model of the meshes on and beneath its object. They change their level of detail together, by this object's
/// distance, so a coarse level may hold parts that are meshes of their own from near; and mud climbs them from the ground.
/// </summary>
public sealed class ModelRoot : Component
{
    /// <summary>The object's height above the ground when the model stands on it.</summary>
    public float HeightAboveGround { get; set; }
}
