namespace Brakmoor.Client.Render.Effects;

/// <summary>Plays a <see cref="DissolveWithTime"/> whenever it is enabled.</summary>
public sealed class DissolveWithTimeActivator : Component
{
    public required DissolveWithTime DissolveWithTimeBehaviour { get; init; }

    protected override void OnEnabled() => DissolveWithTimeBehaviour.PlayEffect();
}
