using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>Draws one item and fills its host. Widgets are pooled, so <see cref="Setup"/> must set everything.</summary>
public abstract class InventoryItemWidgetBase : Element
{
    public const string Folder = "Prefabs/UI/Base";

    private bool _IsInitialized;

    /// <summary>Null before the first <see cref="Setup"/>.</summary>
    public InventoryItemWidgetData? Data { get; private set; }

    /// <summary>Takes effect with the next <see cref="Setup"/>.</summary>
    public CardLook Look { get; set; }

    public virtual void Setup(InventoryItemWidgetData data)
    {
        if (!_IsInitialized)
        {
            _IsInitialized = true;
            this.Inject();
            Init();
        }

        Data = data;
    }

    /// <summary>Runs once, when the dependencies have been injected.</summary>
    protected virtual void Init() { }

    /// <summary>Ready-made pictures fill their square, whereas rendered ones leave a margin.</summary>
    protected static void ScalePrecookedPreview(ItemPreviewWidget itemPreviewWidget, ItemType itemType)
    {
        float scale = itemType is ItemType.Ability or ItemType.BattlePass or ItemType.Perk ? .82f : .68f;
        itemPreviewWidget.ItemPrecookedPreview.Box.LocalScale = new Vector3(scale);
    }
}
