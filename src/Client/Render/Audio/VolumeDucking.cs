namespace Brakmoor.Client.Render.Audio;

/// <summary>Turns a group of sounds down by 10 dB while its object is active.</summary>
public sealed class VolumeDucking(AudioGroup group) : Component
{
    [Dependency] private readonly AudioService _AudioService = null!;

    protected override void OnCreated() => this.Inject();

    protected override void OnEnabled() => _AudioService.Duck(group, isDucked: true);

    protected override void OnDisabled() => _AudioService.Duck(group, isDucked: false);
}
