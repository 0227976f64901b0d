namespace Brakmoor.Client.Toolbox;

/// <summary>Turns its object about its own axes by a fixed step in every frame.</summary>
public sealed class RotationPerFrame : Component
{
    /// <summary>Euler degrees.</summary>
    public Vector3 RotPerFrame { get; set; }

    protected override void OnUpdate() => Transform.Rotate(RotPerFrame);
}
