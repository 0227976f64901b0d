namespace Brakmoor.Client.Render.Cameras;

/// <summary>The menu camera's viewpoint while there is no slot to look at.</summary>
public sealed class DefaultCameraView : SelfRegistered<DefaultCameraView>;
