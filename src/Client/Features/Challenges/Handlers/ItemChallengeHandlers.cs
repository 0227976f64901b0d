/*
 * Turns items added to or removed from the player into challenge progress. CheckConditions picks
 * the signals by item type, rarity or reason, and SendEvent passes on the signal's Delta, so one
 * signal can count for more than 1. The two rarity handlers share a base class and differ in
 * CheckItemValid and in the parameter they send.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Counts currency received, except refunds.</summary>
[ChallengeHandler(ChallengeType.EarnCurrency)]
public sealed class EarnCurrencyChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<ItemAddedSignal>(sender, def)
{
    /// <summary>
    /// A refund returns currency the player already had, so counting it would reward the same
    /// amount twice. The id must have a definition, or the lookup throws.
    /// </summary>
    protected override bool CheckConditions(ItemAddedSignal signal) =>
        _ItemDefs[signal.Id].ItemType == ItemType.Currency && signal.Reason != ItemAddReason.Refunded;

    protected override void SendEvent(ItemAddedSignal signal) => Send(signal.Delta, ItemIdParameter(signal.Id));
}

/// <summary>Counts currency spent.</summary>
[ChallengeHandler(ChallengeType.SpendCurrency)]
public sealed class SpendCurrencyChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<ItemRemovedSignal>(sender, def)
{
    protected override bool CheckConditions(ItemRemovedSignal signal) => _ItemDefs[signal.Id].ItemType == ItemType.Currency;

    protected override void SendEvent(ItemRemovedSignal signal) => Send(signal.Delta, ItemIdParameter(signal.Id));
}

/// <summary>Counts rating gained.</summary>
[ChallengeHandler(ChallengeType.EarnRating)]
public sealed class EarnRatingChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<ItemAddedSignal>(sender, def)
{
    /// <summary>
    /// A gain of 30 sends 30, while a loss or a zero change sends nothing.
    /// </summary>
    protected override bool CheckConditions(ItemAddedSignal signal) => _ItemDefs[signal.Id].ItemType == ItemType.Rating && signal.Delta > 0;

    protected override void SendEvent(ItemAddedSignal signal) => Send(signal.Delta);
}

/// <summary>Counts epic and fabled items received, except refunds.</summary>
public abstract class ClaimSomethingOfRarityChallengeHandlerBase(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<ItemAddedSignal>(sender, def)
{
    /// <summary>
    /// The lowest rarity that counts: 4 passes, 3 does not.
    /// </summary>
    private const int _RarityThreshold = 4;

    /// <summary>
    /// Ids without a definition are ignored here, which is why SendEvent can look the item up
    /// without a check.
    /// </summary>
    protected override bool CheckConditions(ItemAddedSignal signal) =>
        signal.Reason != ItemAddReason.Refunded && _ItemDefs.TryGetValue(signal.Id, out var item) && CheckItemValid(item);

    protected virtual bool CheckItemValid(ItemDef item) => item.Rarity >= _RarityThreshold;
}

/// <summary>Counts rare items of any type.</summary>
[ChallengeHandler(ChallengeType.ClaimItemOfRarity)]
public sealed class ClaimItemOfRarityChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : ClaimSomethingOfRarityChallengeHandlerBase(sender, def)
{
    protected override void SendEvent(ItemAddedSignal signal) => Send(signal.Delta, ItemTypeParameter(_ItemDefs[signal.Id].ItemType));
}

/// <summary>Counts rare weapons.</summary>
[ChallengeHandler(ChallengeType.ClaimWeaponOfRarity)]
public sealed class ClaimWeaponOfRarityChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : ClaimSomethingOfRarityChallengeHandlerBase(sender, def)
{
    /// <summary>
    /// Relies on the weapon test in CheckItemValid, because WeaponTypeParameter throws for an id
    /// that is not in _WeaponDefs.
    /// </summary>
    protected override void SendEvent(ItemAddedSignal signal) => Send(signal.Delta, WeaponTypeParameter(signal.Id));

    /// <summary>
    /// Calls the base first to keep the rarity threshold; an override without that call would count
    /// weapons of any rarity.
    /// </summary>
    protected override bool CheckItemValid(ItemDef item) => base.CheckItemValid(item) && item.ItemType == ItemType.Weapon;
}
