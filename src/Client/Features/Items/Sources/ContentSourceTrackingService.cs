/*
 * Finds the source providers in this assembly by scan at load, creates and injects them, and on
 * request asks them one after another whether they can supply an item, yielding the infos of those
 * that can.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Lists the ways in which an item can be obtained.</summary>
public sealed class ContentSourceTrackingService : ILoadableService
{
    [Dependency] private readonly List<ItemSourceDef> _ItemSourceDefs = null!;

    private IContentSourceProvider[] _Providers = [];

    public void Load()
    {
        // Providers based on the table read it when probed, so it is filled before they become
        // reachable.
        DummyItemSourceProviderBase.SetupSourceTable(_ItemSourceDefs);
        _Providers = [.. TypeScan.Implementing<IContentSourceProvider>(GetType().Assembly).Select(CreateProvider)];
    }

    /// <summary>Evaluated lazily, and not sorted by priority.</summary>
    public IEnumerable<IContentSourceInfo> ProbeItemSources(string itemId)
    {
        foreach (var provider in _Providers)
        {
            if (provider.CanSourceItem(itemId, out var info))
                yield return info;
        }
    }

    private static IContentSourceProvider CreateProvider(Type type)
    {
        var provider = (IContentSourceProvider)Activator.CreateInstance(type)!;
        ContainerHolder.Inject(provider);
        return provider;
    }
}
