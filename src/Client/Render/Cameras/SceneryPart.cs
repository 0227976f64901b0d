namespace Brakmoor.Client.Render.Cameras;

/// <summary>On the colliders of a prop: its <see cref="Engine.Modelling.MeshBuilder.Part"/> of the scenery.</summary>
public sealed class SceneryPart(short number, LookThrough lookThrough = LookThrough.Always) : Component
{
    public short Number => number;
    public LookThrough LookThrough => lookThrough;
}

/// <summary>When the battle camera may look through a prop, from behind it, to the player's vehicle.</summary>
public enum LookThrough
{
    Always,

    /// <summary>Only at right angles to it: nothing but the sea or the sky is behind, and would be seen beside it.</summary>
    FaceOn,

    /// <summary>Higher land is behind it.</summary>
    Never,
}
