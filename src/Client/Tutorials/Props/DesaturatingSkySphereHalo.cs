namespace Brakmoor.Client.Tutorials;

/// <summary>The halo around the morning sun. It stays around its target, and fades as that travels from one point to another.</summary>
public sealed class DesaturatingSkySphereHalo(Vector3 startPoint, Vector3 finishPoint) : Component
{
    private static readonly Colour StartColor = Colour.White, FinishColor = Colour.White.Fade(0);

    private Renderer _Renderer = null!;
    private Transform? _Target;

    public void SetTarget(Transform target) => _Target = target;

    /// <summary>Returns how far along the line the target is, 0 to 1.</summary>
    public float GetFraction()
    {
        var line = finishPoint - startPoint;
        return _Target == null || line == Vector3.Zero
            ? 0
            : MathX.Clamp01(Vector3.Dot(_Target.Position - startPoint, line) / line.LengthSquared());
    }

    protected override void OnCreated() => _Renderer = SceneObject.Require<Renderer>();

    protected override void OnLateUpdate()
    {
        if (_Target.IfAlive() is not { } target)
            return;

        float fraction = GetFraction();
        Transform.Position = target.Position;
        _Renderer.OwnMaterial.Set(MaterialProperty.Colour, Colour.Mix(StartColor, FinishColor, fraction));
        _Renderer.IsEnabled = fraction < 1;
    }
}
