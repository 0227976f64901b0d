using Brakmoor.Client.Render.Audio;

namespace Brakmoor.Client.Render.Cameras;

/// <summary>Stands on a lens, so that the player hears from where they look.</summary>
public sealed class ListenerSeat : Component
{
    private AudioListenerController? _listener;

    protected override void OnStart()
    {
        _listener = ContainerHolder.Container.ResolveOptional<AudioListenerController>();
        _listener?.Attach(Transform);
    }

    protected override void OnDestroyed()
    {
        // The camera of the next scene may have taken it over already.
        if (_listener?.Target == Transform)
            _listener.Detach();
    }
}
