using Brakmoor.Client.Ui.Kit;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class ItemListTests : MenuTest
{
    [Fact]
    public void A_shorter_list_uses_the_first_hosts_again_and_an_empty_one_says_so()
    {
        var list = new InventoryItemScrollView(() => new InventoryItemHost(InventoryItemWidgetType.Small) { Width = 120, Height = 180 })
        {
            NoContentDisplay = new Body { Value = "Nothing" },
        };
        Game.World.Add(new Canvas { Children = [list] });
        list.SetViewedItems([Amount(ItemsConstants.CurrencySoft, 1), Amount(ItemsConstants.Experience, 2)], rewindScroll: true);
        var firstWidget = list.Hosts[0].SceneObject.GetBelow<InventoryItemWidgetBase>();

        list.SetViewedItems([Amount(ItemsConstants.CurrencyKeys, 25_000)], rewindScroll: true);
        Assert.Same(firstWidget, Assert.Single(list.SceneObject.AllBelow<InventoryItemWidgetBase>()));
        Assert.Equal(["25K", "Keys"], list.SceneObject.AllBelow<Text>().Select(text => text.Value));
        Assert.Equal(ItemsConstants.CurrencyKeys, list.SceneObject.GetBelow<ItemPreviewWidget>()?.ItemPrecookedPreview.Sprite?.Name);

        list.SetViewedItems(null, rewindScroll: true);
        Assert.Equal(["Nothing"], list.SceneObject.AllBelow<Text>().Select(text => text.Value));
    }

    private InventoryItemWidgetData Amount(string itemId, int count) =>
        new(new InventoryItemDescriptor(Game.Get<Dictionary<string, ItemDef>>()[itemId], count, null), showInfo: false, fullRP: false);
}
