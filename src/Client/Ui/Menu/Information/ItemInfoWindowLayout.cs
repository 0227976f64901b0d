/*
 * Gives the information window its title, background, ribbon, count and content type for one item.
 * Setup has to run first: it reads the descriptor from the container and has the shards service
 * resolve it, and the other members branch on the two results. `_descriptor` is the item that was
 * passed in, and `_shown` is the definition that the page depicts; they differ only for a shard.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Shards;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>The page of an item. A shard's page is that of the item it assembles into, with the progress in the ribbon.</summary>
public sealed class ItemInfoWindowLayout : InfoLayoutBase
{
    [Dependency] private readonly ShardsService _ShardsService = null!;
    [Dependency] private readonly BattlePassService _BattlePassService = null!;
    [Dependency] private readonly RarityColorConfig _RarityColorConfig = null!;

    private InventoryItemDescriptor _descriptor = null!;
    private ItemDef _shown = null!;

    protected override string TitleKey => LocalizationKeys.GetItemNameKey(_shown);

    protected override bool ShowPartsOfTitleText => IsShard;

    protected override bool ShowCountWidget => _descriptor.Count > 1;

    /// <summary>
    /// ResolveShard leads to another definition only when it turns a shard into its item, so a
    /// difference here is the test for a shard.
    /// </summary>
    private bool IsShard => _shown != _descriptor.ItemDef;

    private bool IsEquipment => InventoryItemDescriptor.GetIUpgradeableDef(_shown) != null;

    public override void Setup(SetupDataContainer container, InformationWindowRefs refs)
    {
        base.Setup(container, refs);
        _descriptor = container.Get<InventoryItemDescriptor>() ?? throw new ArgumentException("The setup data holds no item.");
        _shown = _ShardsService.ResolveShard(_descriptor).ItemDef;
    }

    public override void SetupCount()
    {
        base.SetupCount();
        Refs.CountWidget.Text.Value = "x" + _descriptor.Count.ToCleverSymbolString();
    }

    public override void SetupBackground()
    {
        // The rarity is that of the shown item. The shard test comes first, because a shard of
        // equipment would also pass the equipment test and get the scenery.
        var (rarity, main, deep) = _RarityColorConfig.GetRarityColors(_shown.Rarity);
        if (IsShard)
            Refs.SetBackground(Colour.Mix(Hue.Iron, Hue.Steel, .3f), ItemGrounds.Broken, main);
        else if (IsEquipment)
            Refs.SetScenery(deep, ShowStage.Landscape(rarity));
        else
            Refs.SetBackground(Colour.Mix(Hue.Iron, Hue.Goods(MenuIcons.OfItem(_shown)), .2f));
    }

    public override void SetupLine()
    {
        string id = _descriptor.ItemDef.Id;
        if (IsShard)
        {
            // Both counts are looked up by the shard's own id, while the colour follows the rarity
            // of the assembled item.
            Refs.SetProgress(_ShardsService.GetCurrentCount(id), _ShardsService.GetRequiredShardCount(id), _shown.Rarity);
            return;
        }

        if (_shown.ItemType == ItemType.BattlePass)
        {
            var season = new SeasonLook(_BattlePassService);
            Refs.SetLine(Hue.Steel, $"{_Localization.Get(season.NameKey)} {season.Number}");
            return;
        }

        string typeName = _Localization.Get(LocalizationKeys.GetItemTypeNameKey(_shown.ItemType));
        // An item without a state gets the steel ribbon, and one with a state the lichen one.
        Refs.SetLine(_descriptor.ItemState == null ? Hue.Steel : Hue.LichenDeep, typeName, ItemKind.Of(_shown).Icon);
    }

    public override Type GetContentType() => IsEquipment ? typeof(InfoWindowContent) : typeof(SimpleInfoWindowContent);
}
