namespace Brakmoor.Client.Render.Effects;

/// <summary>A trail animation that also shifts the smoke's noise at random for each play, so that no two trails look alike.</summary>
public sealed class SmokeTrailAnimation : TrailLifetimeAnimation
{
    public override void Play()
    {
        base.Play();
        Trail.UvOffset = World.Stage.Random.Value();
    }
}
