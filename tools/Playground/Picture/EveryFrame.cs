namespace Brakmoor.Playground.Picture;

/// <summary>Animates something on a page: the callback receives its transform and the seconds since it was started.</summary>
internal sealed class EveryFrame(Action<Transform, float> step) : Component
{
    private float _seconds;

    protected override void OnUpdate() => step(Transform, _seconds += Clock.Delta);
}
