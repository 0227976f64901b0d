/*
 * Shows a level as a plate, a text and a bar, and a tier as a text and stars. Refresh sets them
 * all from one descriptor and remembers its id, which decides whether the bar moves or jumps at
 * the next call.
 */
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.ItemWidget;

/// <summary>An item's level, as a number and a bar, and its tier as stars.</summary>
public sealed class ItemUpgradeLevelWidget : Element
{
    /// <summary>
    /// Levels in a full bar, and also the number of its parts. As a float it keeps the division
    /// below from rounding down: level 7 gives .7, not 0.
    /// </summary>
    private const float BarLevels = 10;

    private readonly LevelPlate _DisplayLabel;
    private readonly Text _level, _tier;
    private readonly Stars _stars;
    private readonly Bar _DisplayImage;
    private string? _shownId;

    public ItemUpgradeLevelWidget()
    {
        Height = 64;
        Children =
        [
            _DisplayLabel = new LevelPlate(64) { Left = 0 },
            new Row
            {
                Left = 80, Right = 0, Top = 0, Height = 36, Gap = Space.Inner,
                Children = [_level = new Body { Grow = 1, Lines = 1 }, _tier = new Note { Colour = Hue.Fog }, _stars = new Stars(3, 30)],
            },
            _DisplayImage = new Bar(Hue.Bone) { Left = 80, Right = 0, Bottom = 2, Height = 16, Parts = BarLevels },
        ];
    }

    /// <summary>The bar grows if the same owned item is shown again.</summary>
    public void Refresh(InventoryItemDescriptor descriptor)
    {
        _DisplayLabel.Level = descriptor.Level;
        _level.SetLocalized("Menu/UI/Item/LevelOf", descriptor.Level, descriptor.MaxLevel);
        _tier.SetLocalized("Menu/UI/Item/TierNumber", descriptor.CurrentTier);
        _stars.Count = descriptor.CurrentTier;
        // Compared before the id is stored. Going from level 4 to 5 on one item grows the bar from
        // .4 to .5, while another item, or the first call, sets it at once.
        if (descriptor.Id == _shownId)
            _DisplayImage.GrowTo(descriptor.Level / BarLevels);
        else
            _DisplayImage.Value = descriptor.Level / BarLevels;

        _shownId = descriptor.Id;
    }
}
