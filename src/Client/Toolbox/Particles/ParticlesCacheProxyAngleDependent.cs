namespace Brakmoor.Client.Toolbox;

/// <summary>A particle that grows and brightens as its object turns towards the camera, like the glare of a lamp.</summary>
/// <param name="angleToSize">The factor for size and opacity, from facing sideways or away (0) to head-on (1).</param>
public sealed class ParticlesCacheProxyAngleDependent(string particleSystemName, Curve angleToSize)
    : ParticlesCacheProxy(particleSystemName)
{
    protected override void OnUpdate()
    {
        if (World.Stage.MainCamera is not { } camera)
            return;

        float factor = angleToSize.Evaluate(MathX.Clamp01(Vector3.Dot(-Transform.Forward, camera.Transform.Forward)));
        Show(StartColor.WithOpacity(factor), StartSize * factor);
    }
}
