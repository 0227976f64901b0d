using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Signals;

/// <summary>An offer has been assigned to a slot of a group. The state is a copy.</summary>
public readonly record struct OfferAddedSignal(OfferState OfferState, string Group);

/// <summary>An offer was bought or has expired; its cooldown starts at this UTC time.</summary>
public readonly record struct OfferDeactivatedSignal(string OfferId, DateTime CooldownStartTime);

/// <summary>An offer is gone.</summary>
public readonly record struct OfferRemovedSignal(string OfferId);

/// <summary>The purchase of an offer has finished, successfully or not.</summary>
public readonly record struct OfferPurchasedSignal(string OfferId, bool Success);

/// <summary>An offer has come into view, or left it.</summary>
public readonly record struct OfferIsVisibleSignal(bool Visible, string OfferId);

/// <summary>The window of an offer has closed.</summary>
public readonly record struct OfferWindowResultSignal(bool Bought, string OfferId);

/// <summary>There is no offer to show.</summary>
public readonly record struct NoAvailableOffersSignal;

/// <summary>While active, offers do not pop up; the most urgent one pops up when it is turned off.</summary>
public readonly record struct SetActiveSilenceModeSignal(bool Active);
