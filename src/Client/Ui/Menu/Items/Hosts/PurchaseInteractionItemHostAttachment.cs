using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu.Inventory;

/// <summary>The buy button below the card of an item that is for sale.</summary>
public sealed class PurchaseInteractionItemHostAttachment : SubclassBasedItemHostAttachment<PurchasableInventoryItemDescriptor>
{
    public const float FooterHeight = 72;

    private readonly Button _SelectButton;

    public PurchaseInteractionItemHostAttachment() => Children =
    [
        _SelectButton = new BuyButton { Left = 0, Right = 0, Bottom = 0, Clicked = MakePurchase },
    ];

    /// <summary>Whether the bought item is shown in the rewards window.</summary>
    public bool ShowItemAddedWindow { get; init; } = true;

    public SceneObject BuyButtonRoot => _SelectButton.SceneObject;

    protected override void HandleDescriptor(PurchasableInventoryItemDescriptor item) => _SelectButton.ShowPrice(item.Price);

    private void MakePurchase() => Descriptor?.Purchase(ShowItemAddedWindow);

    /// <summary>Tightly spaced, so that the longest price fits beside the longest caption.</summary>
    private sealed class BuyButton() : Button("Menu/UI/Interaction/Purchase")
    {
        protected override (float Margin, float Gap) Spacing(TextStyle style) => (Space.Inner, 6);
    }
}
