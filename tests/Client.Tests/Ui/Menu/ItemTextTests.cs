/*
 * Walks through item cards, information windows, the shop and the garage in each tested language
 * and gathers texts that are cut off or look untranslated. Each of the three reading methods opens
 * its screens and hands them to Read, which adds to the shared set of faults. The set is judged
 * only at the end, so one run reports the faults of all screens together.
 */
using System.Text.RegularExpressions;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class ItemTextTests : MenuTest
{
    /// <summary>
    /// Matches what a failed lookup leaves behind: a key such as Menu/UI, an unfilled placeholder
    /// such as {0}, or a raw id with an underscore.
    /// </summary>
    private static readonly Regex MissingText = new(@"[A-Za-z]/[A-Z]|\{\d\}|_");

    /// <summary>
    /// A set, so a text that recurs on many cards is reported once.
    /// </summary>
    private readonly SortedSet<string> _faults = [];

    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    [InlineData("ru")]
    [InlineData("fr")]
    public void No_text_of_a_card_an_information_window_the_shop_or_the_garage_is_missing_or_cut(string language)
    {
        // The language is set before the menu is loaded, so that its screens are built with it.
        Game.Start().World.Application.Language = language;
        Game.RunTo(SceneType.Menu);
        Settle();
        ReadItems();
        ReadShop();
        ReadGarage();
        Assert.True(_faults.Count == 0, string.Join('\n', _faults));
    }

    private void ReadItems()
    {
        // The same two cards take every item in turn, one in each size.
        InventoryItemHost[] cards = [new(InventoryItemWidgetType.Small), new(InventoryItemWidgetType.Big)];
        var sheet = Game.World.Add(new Canvas { Children = [.. cards] });
        foreach (string id in Game.Get<Dictionary<string, ItemDef>>().Keys)
        {
            var item = Game.Get<ItemsService>().GetItemDescriptor(id, 1);
            Array.ForEach(cards, card => card.SetHostData(new(item, showInfo: true, fullRP: false)));
            Game.Get<UIWindowsService>().OpenItemInfoWindow(item);
            Game.RunFor(.5f);
            Read(sheet);
            Read(The<InformationWindow>());
            // Closed before the next item, so that the lookup above finds the window of the
            // current item only.
            Game.CloseWindows();
        }

        sheet.SceneObject.Destroy();
    }

    private void ReadShop()
    {
        Click(The<HomeLinks>().ShopButton);
        // The list is copied first, as a click may change the objects that are being enumerated.
        foreach (var tab in Game.World.FindAll<InventoryPanelItemTypeSelectButton>().ToList())
        {
            Click(tab);
            Read(The<InventoryPanel>());
        }

        // Leaves the shop, since the garage is opened from the home links next.
        Escape();
    }

    private void ReadGarage()
    {
        Click(The<HomeLinks>().GarageButton);
        foreach (var slot in Game.World.FindAll<ItemSlotWidget>().ToList())
        {
            Click(slot);
            Read(The<VehicleManagementPanel>());
        }
    }

    private void Read(SceneObject screen) => _faults.UnionWith(
        screen.AllBelow<Text>().Where(text => text.IsCut || MissingText.IsMatch(text.Value)).Select(text => text.Value));
}
