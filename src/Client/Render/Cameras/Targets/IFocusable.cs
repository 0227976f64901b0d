namespace Brakmoor.Client.Render.Cameras;

/// <summary>What weapons can lock on to.</summary>
public interface IFocusable
{
    string Id { get; }

    /// <summary>The point that distances and angles are measured to.</summary>
    Vector3 FocusPosition { get; }

    Vector3 CenterPosition { get; }

    Vector3 Velocity { get; }

    AimRail? AimRail { get; }

    /// <summary>What abilities measure their reach against.</summary>
    Collider FocusCollider { get; }

    /// <summary>Further points to try when the aim point is hidden.</summary>
    IReadOnlyList<Transform>? AimTransforms { get; }

    bool IsInvisible { get; }
}
