using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Shards;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>What all cards with a recipe show: the shard, how many the player has, how many a run makes, and its progress.</summary>
public sealed class WorkshopProductionWidgetCore : Element
{
    [Dependency] private readonly ShardsService _Shards = null!;
    [Dependency] private readonly WorkshopService _Workshop = null!;

    private readonly InventoryItemHost _CardHost;
    private readonly Heading _ProductionName;
    private readonly ShardProgress _ShardProgress;
    private readonly Label _ProducedAmount;
    private readonly Icon _shardIcon;
    private readonly Bar _ProductionProgress;
    private string _RecipeId = "";

    /// <param name="colour">Of the progress bar.</param>
    public WorkshopProductionWidgetCore(Colour colour)
    {
        float cardTop = WorkshopPictures.BenchTop - InventoryItemHost.BigSize.Y;
        Inset = 0;
        Children =
        [
            _CardHost = new InventoryItemHost(InventoryItemWidgetType.Big) { Top = cardTop },
            WorkshopSlotWidgetBase.Front(
                _ProductionName = new Heading { Left = 0, Right = 0, Top = 0, Height = 48 },
                new Note("Workshop/Slot/YourShards") { Left = 0, Right = 0, Top = 52, Height = 28, Colour = Hue.Fog },
                _ShardProgress = new ShardProgress { Left = 0, Right = 0, Top = 76 },
                new Row
                {
                    Left = 0, Right = 0, Top = 132, Height = 40, Gap = Space.Inner,
                    Children =
                    [
                        Status = new Row { Grow = 1, Gap = Space.Inner },
                        _ProducedAmount = new Label(),
                        _shardIcon = new Icon("shard", 28),
                    ],
                },
                _ProductionProgress = new Bar(colour) { Left = 0, Right = 0, Top = 176, Height = 24, Track = Hue.Ink }),
        ];
    }

    /// <summary>The line above the progress bar, which each card fills.</summary>
    public Row Status { get; }

    public void Setup(string recipeId)
    {
        if (_Workshop == null)
        {
            this.Inject();
            this.ListenWhileEnabled<ItemAddedSignal>(signal => OnCountChanged(signal.Id));
            this.ListenWhileEnabled<ItemRemovedSignal>(signal => OnCountChanged(signal.Id));
        }

        _RecipeId = recipeId;
        ShowRecipe();
    }

    public void DisplayProductionProgress(float progress) => _ProductionProgress.Value = progress;

    public TimeSpan GetRecipeDuration() => _Workshop.GetRecipeDuration(_RecipeId);

    public (TimeSpan Duration, TimeSpan AdBoost, List<InventoryItemData>? Cost) GetProductionDetails() =>
        _Workshop.ProductionInfo(_RecipeId);

    public void PlayCollected() =>
        StartRoutine(this.Run(Motion.Reward, t => _CardHost.Box.LocalScale = new Vector3(.7f + .3f * Ease.Pop(t))));

    /// <summary>Returns the item card to its pool.</summary>
    public void ReleaseCard() => _CardHost.SetHostEmpty();

    protected override void OnDisabled() => _CardHost.Box.LocalScale = Vector3.One;

    private void OnCountChanged(string itemId)
    {
        if (itemId == _Workshop.GetRecipeDetails(_RecipeId).ShardId)
            ShowRecipe();
    }

    private void ShowRecipe()
    {
        var (shardId, producedCount) = _Workshop.GetRecipeDetails(_RecipeId);
        if (_Shards.GetShardDescriptor(shardId, producedCount) is not { } shard)
        {
            ReleaseCard();
            return;
        }

        int rarity = shard.AssembledItemDef.Rarity;
        _CardHost.SetHostData(new InventoryItemWidgetData(shard, showInfo: true, fullRP: false));
        _ProductionName.SetLocalized(LocalizationKeys.GetItemNameKey(shard.AssembledItemDef));
        _ShardProgress.Show(_Shards.GetCurrentCount(shardId), shard.RequiredAmount, rarity);
        _ProducedAmount.Value = $"+{producedCount}";
        _shardIcon.Colour = Hue.Rarity(rarity).Main;
    }
}
