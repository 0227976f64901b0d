/*
 * Starts the target animation along with the effect, then checks it on each update and stops the
 * effect once the animation has finished.
 */
using Brakmoor.Client.Render.Effects;

namespace Brakmoor.Client.Toolbox;

/// <summary>Plays one animation and ends with it.</summary>
public sealed class VFXAnimationEffect : VisualEffect
{
    public required VFXAnimation Target { get; init; }

    public override void Play()
    {
        base.Play();
        Target.Play();
    }

    protected override void OnUpdate()
    {
        if (!Target.IsPlaying)
            Stop();
    }
}
