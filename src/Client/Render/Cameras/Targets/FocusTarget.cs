namespace Brakmoor.Client.Render.Cameras;

/// <summary>A bare point to lock on to, without an id or a collider.</summary>
public sealed class FocusTarget : Component, IFocusable
{
    public Vector3 FocusPosition => Transform.Position;
    public Vector3 CenterPosition => Transform.Position;
    public Vector3 Velocity => Vector3.Zero;
    public AimRail? AimRail => null;
    public IReadOnlyList<Transform>? AimTransforms => null;
    public bool IsInvisible => false;

    string IFocusable.Id => throw new NotImplementedException($"{this} has no id.");
    Collider IFocusable.FocusCollider => throw new NotImplementedException($"{this} has no collider.");
}
