using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One cell of the roulette's strip.</summary>
public sealed class RouletteItemWidget : InventoryItemHost, IFastScrollLayoutWidget<InventoryItemWidgetData>
{
    public const string Folder = "Prefabs/UI/Roulette/ScrollWidget", TemplateName = "RouletteScrollItem";

    public const float CellWidth = 248, CellHeight = 264;

    private readonly CanvasGroup _fade = new() { BlocksPointer = false };

    [Template($"{Folder}/{TemplateName}")]
    public RouletteItemWidget() : base(InventoryItemWidgetType.Big)
    {
        IsLoot = true;
        Width = CellWidth;
        Height = CellHeight;
        Components = [_fade];
    }

    public int LayoutIndex { get; set; }

    /// <summary>Reset by the next item.</summary>
    public float Alpha { set => _fade.Alpha = value; }

    public void Setup(InventoryItemWidgetData item)
    {
        SetHostData(item);
        Alpha = 1;
    }

    public float GetHeight() => Height;

    public float GetWidth() => Width;
}
