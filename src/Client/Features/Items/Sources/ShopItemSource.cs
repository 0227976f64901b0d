namespace Brakmoor.Client.Features;

/// <summary>Says that the item is sold in the shop. It leads nowhere, because it is only read while buying.</summary>
public sealed class ShopItemSource : TypesDummyItemSourceProviderBase
{
    protected override int[] RelevantIndices => [8, 9];

    protected override string Icon => "offer";
}
