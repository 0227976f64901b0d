/*
 * Photographs the item windows one by one, and then the game's whole item list in pages. Run opens
 * each window through the game's own services, then lays a plate with a small and a big list over
 * the main menu panel and refills both for each page. The local function Card turns an item id
 * into the data that windows and lists take.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Brakmoor.Testing;
using Common.Core.Features.Shards;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace Brakmoor.Playground.Ui;

/// <summary>Shows every item of the game on a small and a big card, and the windows that explain items.</summary>
internal static class ItemTour
{
    private const int ItemsPerPage = 12;

    private static readonly string[] ExplainedItems =
        ["weapon_hurricane", "vehicle_reaper", "shard_vehicle_invader", "ability_shield", "currency_gears", "suspension_legs_spider"];

    [ConsoleRun("item-tour", "FOLDER WIDTH HEIGHT LANGUAGE,…")]
    private static int Run(string[] words)
    {
        if (words is not [var folder, var width, var height, var languages])
            return ConsoleRun.WrongArguments;

        using var game = TourGame.StartAtHighQuality(width, height, languages);
        var camera = new MenuCamera(game, folder, languages);
        var windows = game.Get<UIWindowsService>();
        foreach (string id in ExplainedItems)
            ShowWindow(id, () => windows.OpenItemInfoWindow(Card(id).Descriptor));

        // The argument is evaluated first, so the player already owns the shards when the purchase
        // is tried.
        ShowWindow("purchase", () => game.Get<ShardsService>().TryPurchaseShards(HalfCollectedShard(), showWindow: true));
        ShowWindow("rewards", () => game.Get<ItemsService>().ShowRewardWindow([.. ExplainedItems.Take(5).Select(Card)]));

        // The small list covers 120 to 520, and the big one starts right there and ends at 1080.
        var small = List(InventoryItemWidgetType.Small, top: 120, height: 400);
        var big = List(InventoryItemWidgetType.Big, top: 520, height: 560);
        game.World.FindAll<MenuMainPanel>().Single().SceneObject.AddChild(new Plate(Hue.Ink) { Inset = 0, Children = [small, big] });
        // Chunk keeps a shorter last page: 30 items would give items-00 and items-01 with twelve
        // each and items-02 with six.
        foreach (var (page, ids) in game.Get<Dictionary<string, ItemDef>>().Keys.Chunk(ItemsPerPage).Index())
        {
            small.SetViewedItems(ids.Select(Card));
            big.SetViewedItems(ids.Select(Card));
            camera.Take($"items-{page:00}");
        }

        return game.ReportErrors();

        InventoryItemWidgetData Card(string id) => new(game.Get<ItemsService>().GetItemDescriptor(id, 1), showInfo: true, fullRP: false);

        string HalfCollectedShard()
        {
            var shards = game.Get<ShardsService>().GetShardDescriptors(ItemType.Chassis).First();
            PlayerScript.Give(shards.ItemDef.Id, shards.MinRequiredAmount);
            return shards.ItemDef.Id;
        }

        // Closes the windows after each picture, so that the next one does not open on top of
        // them.
        void ShowWindow(string name, Action open)
        {
            open();
            camera.Take(name);
            game.CloseWindows();
        }
    }

    private static InventoryItemScrollView List(InventoryItemWidgetType type, float top, float height) =>
        new(() => new InventoryItemHost(type), ItemListLayout.Section) { Left = 24, Right = 24, Top = top, Height = height };
}
