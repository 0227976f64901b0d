/*
 * Shows the chosen recipe's product on a card in front of the still. The base class refreshes the
 * card when the product changes, while the still's picture follows the number of full jars on each
 * update.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu.Merging;

/// <summary>The still with the recipe's product. It rises with every full jar.</summary>
public sealed class MergingRecipeProductDisplay : MergingRecipyDisplayBase
{
    private readonly FadingImage _still;

    public MergingRecipeProductDisplay(IController panel) : base(panel) => Children =
    [
        _still = new FadingImage
        {
            Left = LaboratoryPictures.StillLeft, Top = LaboratoryPictures.Floor - LaboratoryPictures.StillHeight,
            Width = LaboratoryPictures.StillWidth, Height = LaboratoryPictures.StillHeight,
        },
        DisplayHost = new InventoryItemHost(InventoryItemWidgetType.Big)
        {
            Left = LaboratoryPictures.StillLeft + 120, Top = 336, Width = 400, Height = 360,
            EmptyContent = new EmptyCard("Laboratory/NoRecipe", "hourglass"),
        },
    ];

    protected override bool ShowInfoButton => true;

    public override void UpdateState()
    {
        base.UpdateState();
        // The number of full jars is the picture's index, held at the last one. With four
        // pictures, two full jars show index 2, and five would show index 3.
        _still.Sprite = LaboratoryPictures.Stills[Math.Min(Controller.FilledSlotCount, LaboratoryPictures.Stills.Count - 1)];
    }

    protected override InventoryItemDescriptor? GetHostContent() => Controller.GetProductData();
}
