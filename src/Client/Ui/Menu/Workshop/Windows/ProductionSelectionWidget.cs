using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Shards;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One recipe to choose: its shards, its time, the player's progress and the button that starts it.</summary>
public sealed class ProductionSelectionWidget : Plate
{
    public static readonly Vector2 Size = new(288, 420);

    [Dependency] private readonly ShardsService _ShardsService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;

    private readonly InventoryItemHost _ItemHost;
    private readonly Label _ShardsAmount;
    private readonly Icon _shardIcon;
    private readonly Note _ProductionTime;
    private readonly ShardProgress _ShardsProgress;
    private readonly Button _BuyButton;

    public ProductionSelectionWidget() : base(Hue.Peat) => Children =
    [
        _ItemHost = new InventoryItemHost(InventoryItemWidgetType.Big) { Top = 0 },
        new Row
        {
            Left = Space.Part, Right = Space.Part, Top = 272, Height = 36, Gap = Space.Inner,
            Children =
            [
                _ShardsAmount = new Label(),
                _shardIcon = new Icon("shard", 26),
                new Element { Grow = 1 },
                new Icon("clock", 24) { Colour = Hue.Fog },
                _ProductionTime = new Note(),
            ],
        },
        _ShardsProgress = new ShardProgress { Left = Space.Part, Right = Space.Part, Top = 306, Track = Hue.Iron },
        _BuyButton = new Button("Workshop/ProductionWindow/Start") { Left = 12, Right = 12, Bottom = 12, Style = TextStyles.Callout },
    ];

    public void Setup(WorkshopRecipeDef def, Action onBuy)
    {
        if (_ShardsService.GetShardDescriptor(def.ShardId, def.ProducedCount) is not { } shard)
            return;

        int rarity = shard.AssembledItemDef.Rarity;
        _ItemHost.SetHostData(new InventoryItemWidgetData(shard, showInfo: true, fullRP: false));
        _ShardsAmount.Value = $"+{def.ProducedCount}";
        _shardIcon.Colour = Hue.Rarity(rarity).Main;
        _ProductionTime.Value = WorkshopService.FormatProductionTimeLocalized(TimeSpan.FromSeconds(def.DurationSeconds), _Localization);
        _ShardsProgress.Show(_ShardsService.GetCurrentCount(def.ShardId), shard.RequiredAmount, rarity);
        _BuyButton.ShowPrice([new InventoryItemData(def.ProductionCostCurrencyId, def.ProductionCostCurrencyAmount)]);
        _BuyButton.Clicked = onBuy;
    }

    /// <summary>Returns the item card to its pool and destroys the widget.</summary>
    public void Release()
    {
        _ItemHost.SetHostEmpty();
        IsActive = false;
        this.Destroy();
    }
}
