/*
 * Shows up to four sample pictures under a caption with the number of items, and opens the
 * complete list on a click. The constructor lays out the empty card; Setup fills it and may be
 * called again with other items. The window service is injected in OnCreated, before a click can
 * need it.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A large button with samples of what the pass grants. It opens the full list.</summary>
public sealed class BattlePassPrevelegeCard : Button
{
    private const int SampleCount = 4;

    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    private readonly string _labelKey;
    private readonly Heading _CardLabel;
    private readonly Row _samples;
    private List<InventoryItemDescriptor> _items = [];

    /// <param name="labelKey">A text with the number of items in it.</param>
    public BattlePassPrevelegeCard(string labelKey, string listTitleKey)
    {
        _labelKey = labelKey;
        Height = 224;
        // OpenList reads _items at the time of the click, so it shows what the latest Setup
        // received.
        Clicked = () => OpenList(listTitleKey);
        SceneObject.AddChild(new Element
        {
            IsFree = true, Inset = (24, 0),
            Children =
            [
                _CardLabel = new Heading { Left = 0, Right = 40, Top = 10 },
                new Icon("chevron") { Right = 0, Top = 22 },
                _samples = new Row { Left = 0, Top = 68, Height = 128, Gap = Space.Inner },
            ],
        });
    }

    public void Setup(List<InventoryItemDescriptor> items)
    {
        _items = items;
        _CardLabel.SetLocalized(_labelKey, items.Count);
        // Drops the samples of an earlier Setup, which would otherwise stay in the row beside the
        // new ones.
        _samples.Children = [];
        // Shards are left out of the samples but still count in the caption and appear in the
        // list. Of six items with two shards and two copies of one item, the caption says six and
        // three samples appear.
        var best = items.Where(item => item.ItemDef.ItemType != ItemType.Shard).OrderByDescending(item => item.ItemDef.Rarity);
        foreach (var item in best.DistinctBy(item => item.ItemDef.Id).Take(SampleCount))
        {
            var picture = new ItemPreviewWidget { Width = 112, Height = 112 };
            // Currency gets a neutral ground instead of one in its rarity's colour.
            var ground = item.ItemDef.ItemType == ItemType.Currency ? Hue.Slate : Hue.Rarity(item.ItemDef.Rarity).Deep.Darker(.2f);
            _samples.SceneObject.AddChild(new Plate(ground) { Width = 150, Children = [picture] });
            picture.Setup(item);
        }
    }

    protected override void OnCreated() => this.Inject();

    private void OpenList(string titleKey)
    {
        var list = new ItemsListWindowData(_items, titleKey, "Menu/UI/BattlePass/SeasonPass", ItemListWindowDescriptionType.None);
        _UIWindowsService.OpenItemListWindow(list, this);
    }
}
