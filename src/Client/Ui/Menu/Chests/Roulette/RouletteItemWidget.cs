using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One cell of the roulette's strip.</summary>
public sealed class RouletteItemWidget : InventoryItemHost
{
    public const string Folder = "Prefabs/UI/Roulette/ScrollWidget", TemplateName = "RouletteScrollItem";

    public static readonly Vector2 Size = new(248, 264);

    private readonly CanvasGroup _fade = new() { BlocksPointer = false };

    [Template($"{Folder}/{TemplateName}")]
    public RouletteItemWidget() : base(InventoryItemWidgetType.Big)
    {
        IsLoot = true;
        Components = [_fade];
    }

    /// <summary>Reset by the next item.</summary>
    public float Alpha { set => _fade.Alpha = value; }

    public override void SetHostData(InventoryItemWidgetData data)
    {
        base.SetHostData(data);
        Alpha = 1;
    }
}
