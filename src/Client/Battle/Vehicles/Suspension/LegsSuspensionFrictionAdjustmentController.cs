namespace QV.Gameplay.Vehicle.Suspension;

/// <summary>Sizes the sphere colliders that support a vehicle without wheels.</summary>
public sealed class LegsSuspensionFrictionAdjustmentController : Component
{
    public Vector3 BaseBounds { get; init; } = Vector3.One;

    /// <summary>All sphere colliders below it, unless the template names some.</summary>
    public IReadOnlyList<SphereCollider> Colliders { get; set; } = [];

    public void SetHeight(float height)
    {
        foreach (var collider in Colliders)
            collider.Radius = height * BaseBounds.Y;
    }

    public void SetBounds(Vector3 bounds)
    {
        SetHeight(bounds.Y);
        Transform.LocalScale = new((bounds.X + bounds.Y) / BaseBounds.X, 1, bounds.Z / BaseBounds.Z);
    }

    protected override void OnStart()
    {
        if (Colliders.Count == 0)
            Colliders = SceneObject.AllBelow<SphereCollider>();
    }
}
