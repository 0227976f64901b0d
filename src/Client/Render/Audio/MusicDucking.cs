namespace Brakmoor.Client.Render.Audio;

/// <summary>Turns the music down for as long as its object's sound plays.</summary>
public sealed class MusicDucking : Component
{
    [Dependency] private readonly AudioService _AudioService = null!;

    protected override void OnCreated() => this.Inject();

    protected override void OnEnabled() => _AudioService.DuckMusic(isDucked: true);

    protected override void OnDisabled() => _AudioService.DuckMusic(isDucked: false);
}
