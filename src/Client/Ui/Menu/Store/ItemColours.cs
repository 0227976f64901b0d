using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;
using QV.UI.ItemWidget;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The colours around an item that is shown off its card.</summary>
public static class ItemColours
{
    /// <summary>Returns the goods' own colour, or the rarity's for vehicles and parts.</summary>
    public static (Colour Main, Colour Deep) Of(ItemDef item)
    {
        if (!ItemWidgetConstructionService.IsSimpleType(item.ItemType))
            return Hue.Rarity(item.Rarity);

        var main = Hue.Goods(MenuIcons.OfItem(item));
        return (main, Colour.Mix(Hue.Iron, main, .26f));
    }
}
