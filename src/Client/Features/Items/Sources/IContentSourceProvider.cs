using System.Diagnostics.CodeAnalysis;

namespace Brakmoor.Client.Features;

/// <summary>Knows one way to obtain items. Every implementation is found by scan, created and injected.</summary>
public interface IContentSourceProvider
{
    bool CanSourceItem(string itemId, [NotNullWhen(true)] out IContentSourceInfo? info);
}
