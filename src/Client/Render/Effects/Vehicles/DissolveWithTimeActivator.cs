namespace Brakmoor.Client.Render.Effects;

/// <summary>Plays a <see cref="DissolveWithTime"/> whenever it is enabled.</summary>
public sealed class DissolveWithTimeActivator(DissolveWithTime dissolveWithTimeBehaviour) : Component
{
    protected override void OnEnabled() => dissolveWithTimeBehaviour.PlayEffect();
}
