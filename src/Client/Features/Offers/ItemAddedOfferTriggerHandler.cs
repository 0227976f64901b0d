/*
 * Passes added shards and chassis on to OffersService as triggers and ignores other item types.
 * For a chassis the purge goes before the triggers, so it looks only at offers that were there
 * before them.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Turns newly received shards and vehicles into offer triggers, and withdraws what a new vehicle has made pointless.</summary>
public sealed class ItemAddedOfferTriggerHandler : IDependent
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly OffersService _OffersService = null!;

    public void OnInjected() => _SignalBus.Subscribe<ItemAddedSignal>(OnItemAdded, this);

    private void OnItemAdded(ItemAddedSignal signal)
    {
        var type = _ItemsService.GetItemType(signal.Id);
        if (type is not (ItemType.Shard or ItemType.Chassis))
            return;

        if (type == ItemType.Chassis)
            _OffersService.PurgeOffersOfVehicle(signal.Id);

        string source = $"{signal.Source}";
        // Two triggers go out for each signal: with a Delta of 5, the first carries Count 5 and
        // the second only the item and its source.
        _OffersService.AddOfferTrigger(new ItemAddedTrigger { ItemId = signal.Id, Count = signal.Delta, Source = source });
        _OffersService.AddOfferTrigger(new ItemAddedNoCountTrigger { ItemId = signal.Id, Source = source });
    }
}
