namespace Brakmoor.Client.Render.Cameras;

/// <summary>On the colliders of a prop: its <see cref="Engine.Modelling.MeshBuilder.Part"/> of the scenery.</summary>
public sealed class SceneryPart(short number, bool isHull = false) : Component
{
    public short Number => number;

    /// <summary>Whether only sea and sky are behind it. They would be seen beside it, unless the camera looks at right angles.</summary>
    public bool IsHull => isHull;
}
