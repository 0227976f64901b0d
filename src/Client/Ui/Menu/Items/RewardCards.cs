using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>The cards that show rewards, both after a battle and in the hangar.</summary>
public static class RewardCards
{
    public const float Width = 194, Height = 264;

    public static InventoryItemHost CreateHost() => new(InventoryItemWidgetType.Big) { Width = Width, Height = Height };

    /// <summary>The width of a list that shows this many cards without scrolling.</summary>
    public static float RowWidth(int count) => count * (Width + Space.Part) - Space.Part;
}
