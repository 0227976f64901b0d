namespace Brakmoor.Client.Render.Cameras;

/// <summary>From where the menu scene is seen while there is no slot to look at.</summary>
public sealed class DefaultCameraView : SelfRegistered<DefaultCameraView>;
