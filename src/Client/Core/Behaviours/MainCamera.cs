namespace Brakmoor.Client.Core;

/// <summary>Marks the camera that the player looks through.</summary>
public sealed class MainCamera : SelfRegistered<MainCamera>
{
    /// <summary>The first camera on its object or below.</summary>
    public Camera? Camera => field ??= SceneObject.GetBelow<Camera>();
}
