using System.Collections;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>Links providers to canvases, in whichever order they register, and polls the providers' visibility.</summary>
public sealed class MarkerService : ILoadableService
{
    private const int ProvidersPerFrame = 50;

    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;

    private readonly List<MarkerProvider> _MarkerProviders = [];
    private readonly HashSet<MarkerCanvas> _MarkerCanvases = [];

    public void Load() => _EngineEventProvider.StartRoutine(PollForEver());

    public void RegisterProvider(MarkerProvider provider)
    {
        if (_MarkerProviders.Contains(provider))
            return;

        _MarkerProviders.Add(provider);
        foreach (var canvas in _MarkerCanvases)
            canvas.TryRegisterProvider(provider);
    }

    public void UnregisterProvider(MarkerProvider provider) => _MarkerProviders.Remove(provider);

    public void RegisterCanvas(MarkerCanvas canvas)
    {
        if (_MarkerCanvases.Add(canvas))
            LinkProvidersToCanvas(canvas);
    }

    public void UnregisterCanvas(MarkerCanvas canvas) => _MarkerCanvases.Remove(canvas);

    public void LinkProvidersToCanvas(MarkerCanvas canvas) => canvas.TryRegisterProviders(_MarkerProviders);

    // An exception in one provider must not freeze all other markers.
    private static void Poll(MarkerProvider provider)
    {
        try
        {
            provider.UpdateProvider();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, provider);
        }
    }

    private IEnumerator PollForEver()
    {
        while (true)
        {
            bool isWatched = _MarkerCanvases.Count > 0;
            for (int i = 0; isWatched && i < _MarkerProviders.Count; i++)
            {
                Poll(_MarkerProviders[i]);
                if (i % ProvidersPerFrame == 0)
                    yield return null;
            }

            yield return null;
        }
    }
}
