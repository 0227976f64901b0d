using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>The cards on which rewards are shown, after a battle as in the hangar.</summary>
public static class RewardCards
{
    public const float Width = 194, Height = 264;

    public static InventoryItemHost CreateHost() => new(InventoryItemWidgetType.Big) { Width = Width, Height = Height };

    /// <summary>Of a list that shows so many without scrolling.</summary>
    public static float RowWidth(int count) => count * (Width + Space.Part) - Space.Part;
}
