using MorvelLib.SharedLogic.Modules;

/// <summary>Something that happened to the player and may bring up an offer. Triggers are equal when their members are.</summary>
[Union(0, typeof(ItemAddedTrigger))]
[Union(1, typeof(ItemAddedNoCountTrigger))]
public abstract record OfferTrigger;
