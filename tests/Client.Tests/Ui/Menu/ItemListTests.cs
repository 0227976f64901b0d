/*
 * Checks the item cards of the menu and the lists that hold them, outside the menu's own screens.
 * Show puts an element on a canvas of its own and Amount builds the data of a card from an item id
 * and a count. The tests then feed items to a list, a padding or a card and read back the texts,
 * icons and images below it, mostly to prove that reused cards follow their new content.
 */
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Shards;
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

        // Going from two items to one must keep the first widget and leave no second one below the
        // list. The count of 25,000 is shown in short as 25K.
        list.SetViewedItems([Amount(ItemsConstants.CurrencyKeys, 25_000)], rewindScroll: true);
        Assert.Same(firstWidget, Assert.Single(list.SceneObject.AllBelow<InventoryItemWidgetBase>()));
        Assert.Equal(["25K", TextOf("Currency/currency_keys")], list.SceneObject.AllBelow<Text>().Select(text => text.Value));
        Assert.Equal(ItemsConstants.CurrencyKeys, list.SceneObject.GetBelow<ItemPreviewWidget>()?.ItemPrecookedPreview.Sprite?.Name);

        // Null counts as an empty list: the cards go and the text of NoContentDisplay is the only
        // one left.
        list.SetViewedItems(null, rewindScroll: true);
        Assert.Equal(["Nothing"], list.SceneObject.AllBelow<Text>().Select(text => text.Value));
    }

    /// <summary>
    /// The padding fills the last row of four, counting other cells too: 5 items leave 1 in the
    /// last row and need 3 spares, and 4 items with 1 other cell come to the same. A full row needs
    /// none, and neither does a list without items.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 0, 3)]
    [InlineData(5, 0, 3)]
    [InlineData(8, 0, 0)]
    [InlineData(4, 1, 3)]
    public void Spare_cells_complete_the_last_row(int items, int otherCells, int spareCells)
    {
        var padding = new InventoryItemScrollViewPadding(columns: 4, otherCells);
        var grid = Show(new Element { Components = [padding] });

        padding.FillEffect(items);

        Assert.Equal(spareCells, grid.SceneObject.Children.Count(cell => cell.IsActive));
    }

    [Fact]
    public void Reused_cards_show_nothing_of_earlier_items()
    {
        string[] ids =
        [
            "weapon_thunder", "currency_soft", "shard_vehicle_reaper", "vehicle_cobra", "ability_shield", "chest_tin",
            "suspension_legs_spider", "shard_weapon_dart", "experience", "weapon_vector",
        ];
        var reused = Show(NewList());
        // Ten items, then the last three, then all ten in reverse: the list shrinks and grows
        // again, and cards change their kind of item. The first card goes from weapon_thunder to
        // shard_weapon_dart to weapon_vector.
        foreach (string[] shown in (string[][])[ids, ids[^3..], [.. ids.Reverse()]])
        {
            var fresh = Show(NewList());
            // A new list given the same items is the measure, so anything left over on a reused
            // card shows up as a difference.
            fresh.SetViewedItems(shown.Select(id => Amount(id, 7)));
            reused.SetViewedItems(fresh.ViewedItems);
            Settle();
            Assert.Equal(Looks(fresh), Looks(reused));
        }

        static InventoryItemScrollView NewList() => new(() => new InventoryItemHost(InventoryItemWidgetType.Big));

        // Colours are compared along with texts and icons, since a tint can outlive the item it
        // was set for.
        static IEnumerable<string?> Looks(SceneObject list) =>
        [
            .. list.AllBelow<Text>().Select(text => $"{text.Value} {text.Colour}"),
            .. list.AllBelow<Icon>().Select(icon => $"{icon.Image} {icon.Colour}"),
            .. list.AllBelow<Image>().Select(image => image.Sprite?.Name),
        ];
    }

    [Fact]
    public void A_shard_card_follows_its_count()
    {
        var host = Show(new ShardItemHost(InventoryItemWidgetType.Small));
        host.SetHostData(new(Game.Get<ShardsService>().GetShardDescriptor("shard_weapon_dart")!, showInfo: false, fullRP: false));
        // The shards arrive after the card got its data and the data is not set again, so the card
        // has to notice the new count by itself, in both texts that show it.
        PlayerScript.Give("shard_weapon_dart", 17);
        Settle();
        Assert.Equal(2, host.SceneObject.AllBelow<Text>().Count(text => text.Value.Contains("17")));
    }

    /// <summary>
    /// The element gets its place in the world before it is returned, so callers can read its
    /// SceneObject straight away.
    /// </summary>
    private T Show<T>(T element) where T : Element
    {
        Game.World.Add(new Canvas { Children = [element] });
        return element;
    }

    /// <summary>
    /// An id without a definition throws here instead of giving an empty card.
    /// </summary>
    private InventoryItemWidgetData Amount(string itemId, int count) =>
        new(new InventoryItemDescriptor(Game.Get<Dictionary<string, ItemDef>>()[itemId], count, null), showInfo: false, fullRP: false);
}
