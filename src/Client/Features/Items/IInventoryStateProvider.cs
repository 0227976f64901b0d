using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Provides the owned instances of one item type.</summary>
public interface IInventoryStateProvider
{
    /// <summary>In the order in which they were obtained.</summary>
    IEnumerable<IInventoryState> GetStates(Func<IInventoryState, bool> predicate);

    IInventoryState? GetState(string? itemOwnedId);
}

/// <summary>Common queries on an <see cref="IInventoryStateProvider"/>.</summary>
public static class IInventoryStateProviderExtensions
{
    public static IEnumerable<IInventoryState> GetStates(this IInventoryStateProvider provider) => provider.GetStates(_ => true);

    public static IEnumerable<IInventoryState> GetStates(this IInventoryStateProvider provider, string itemId) =>
        provider.GetStates(state => state.ItemId == itemId);
}
