namespace Brakmoor.Client.Render.Audio;

/// <summary>The sound of the place: a loop beside the music, for as long as its scene lasts.</summary>
public sealed class Surroundings(string trackName) : Component
{
    /// <summary>It lets the music go first: on a first start, sounds are rendered in the order in which they are played.</summary>
    private const float Delay = 0.15f;

    private LastingSound? _sound;

    protected override void OnStart() =>
        CallLater(Delay, () => _sound = new LastingSound(ContainerHolder.Container.Require<AudioService>(), trackName, rise: true));

    protected override void OnUpdate() => _sound?.Keep(Transform.Position);

    protected override void OnDisabled() => _sound?.Stop(fade: true);
}
