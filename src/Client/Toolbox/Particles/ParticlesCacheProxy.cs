/*
 * Claims a particle from the cache when enabled, copies the object's place and look into the claim
 * on each update, and marks the claim as killed when disabled, so that the cache drops it. Without
 * a live cache or a system of that name there is no claim, and Show does nothing.
 */
namespace Brakmoor.Client.Toolbox;

/// <summary>Shows one particle of a shared system at its object's position while it is enabled.</summary>
public class ParticlesCacheProxy(string particleSystemName) : Component
{
    private ParticlesCacheReference? _reference;

    /// <summary>If null, the cache in the application's container is used.</summary>
    public ParticlesCache? Cache { get; set; }

    public bool ApplyRotation { get; init; }

    public Colour StartColor { get; set; } = Colour.White;

    public float StartSize { get; set; } = 1;

    public bool ApplyStartSize { get; set; } = true;

    protected override void OnCreated() => Cache ??= ContainerHolder.Container.Resolve<ParticlesCache>();

    protected override void OnEnabled() =>
        _reference = Cache.IfAlive()?.AddParticle(particleSystemName, Transform.Position, Transform.EulerAngles, ApplyRotation, StartColor);

    protected override void OnUpdate() => Show(StartColor, StartSize);

    protected override void OnDisabled()
    {
        _reference?.Killed = true;
        _reference = null;
    }

    protected void Show(Colour colour, float size)
    {
        if (_reference == null)
            return;

        _reference.Position = Transform.Position;
        _reference.Rotation = Transform.EulerAngles;
        _reference.StartColor = colour;
        _reference.StartSize = size;
        // AddParticle sets neither size value, so until the first Show the particle keeps the size
        // that its system gave it.
        _reference.ApplyStartSize = ApplyStartSize;
    }
}
