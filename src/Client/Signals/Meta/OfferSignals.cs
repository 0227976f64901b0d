using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Signals;

/// <summary>A slot of a group has got an offer; the state is a copy.</summary>
public readonly record struct OfferAddedSignal(OfferState OfferState, string Group);

/// <summary>An offer was bought or has run out, and rests from this UTC time on.</summary>
public readonly record struct OfferDeactivatedSignal(string OfferId, DateTime CooldownStartTime);

/// <summary>An offer is gone.</summary>
public readonly record struct OfferRemovedSignal(string OfferId);

/// <summary>The purchase of an offer is over, with or without its product.</summary>
public readonly record struct OfferPurchasedSignal(string OfferId, bool Success);

/// <summary>An offer has come into view, or left it.</summary>
public readonly record struct OfferIsVisibleSignal(bool Visible, string OfferId);

/// <summary>The window of an offer has closed.</summary>
public readonly record struct OfferWindowResultSignal(bool Bought, string OfferId);

/// <summary>There is no offer to show.</summary>
public readonly record struct NoAvailableOffersSignal;

/// <summary>While this is on, offers do not pop up; the most urgent one does when it goes off.</summary>
public readonly record struct SetActiveSilenceModeSignal(bool Active);
