namespace Brakmoor.Playground.Picture;

/// <summary>Moves something on a page: is told its own place and the seconds since it was started.</summary>
internal sealed class EveryFrame(Action<Transform, float> step) : Component
{
    private float _seconds;

    protected override void OnUpdate() => step(Transform, _seconds += Clock.Delta);
}
