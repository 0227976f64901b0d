using Brakmoor.Client.Render.Audio;

namespace Brakmoor.Client.Render.Cameras;

/// <summary>Attaches the audio listener to its camera.</summary>
public sealed class ListenerAnchor : Component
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
