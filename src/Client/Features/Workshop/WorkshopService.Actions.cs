using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.Features;

// What the player does with a slot. Each action returns whether it succeeded, and fires its signals only then.
public sealed partial class WorkshopService
{
    private const string AdPayment = "ad";

    public bool SetProduction(string slotId, string recipeId)
    {
        if (!CheckStarted(SharedLogicCommand.WorkshopModule.StartProduction(slotId, recipeId)))
            return false;

        _SignalBus.FireSignal(new ProductionStartedSignal(recipeId));
        AnnounceRun(recipeId);
        return true;
    }

    /// <summary>Starts the slot's last recipe again.</summary>
    public bool RestartProduction(string slotId)
    {
        if (!CheckStarted(SharedLogicCommand.WorkshopModule.RestartProduction(slotId)))
            return false;

        _SignalBus.FireSignal(new ProductionRestartedSignal());
        AnnounceRun(GetConstructionData(slotId).RecipeId);
        return true;
    }

    /// <summary>Stops and refunds a running production, or clears the last recipe of an idle slot.</summary>
    public bool CancelProduction(string slotId)
    {
        var action = Describe(WorkshopActionSignal.Cancel, slotId);
        if (!SharedLogicCommand.WorkshopModule.CancelProduction(slotId))
            return false;

        _SignalBus.FireSignal(new ProductionCanceledSignal());
        _SignalBus.FireSignal(action);
        return true;
    }

    public bool BoostWithCash(string slotId)
    {
        var price = GetBoostCost(slotId)?.FirstOrDefault();
        var action = Describe(WorkshopActionSignal.Speedup, slotId, price?.ItemId, price?.Count ?? 0);
        var result = SharedLogicCommand.WorkshopModule.BoostByHard(slotId);
        if (result == BoostResult.InsufficientCurrency)
            ToastNotEnoughCurrency();
        if (result != BoostResult.Ok)
            return false;

        _SignalBus.FireSignal(new ProductionBoostedSignal());
        _SignalBus.FireSignal(action);
        return true;
    }

    /// <summary>Call it after the advert has been watched. It is refused if the production has ended meanwhile.</summary>
    public bool BoostWithAd(string slotId)
    {
        // The command would spend a charge even on an idle slot.
        if (!_WorkshopModule.AdBoostSummary(slotId, Now).CanBoost)
            return false;

        var action = Describe(WorkshopActionSignal.Speedup, slotId, AdPayment);
        if (SharedLogicCommand.WorkshopModule.BoostByAd(slotId) != BoostResult.Ok)
            return false;

        // The module has no event for a production that only got shorter.
        WatchNextCompletion();
        _SignalBus.FireSignal(new ProductionBoostedSignal());
        _SignalBus.FireSignal(action);
        return true;
    }

    public bool CollectItem(string slotId)
    {
        var action = Describe(WorkshopActionSignal.Claim, slotId);
        if (SharedLogicCommand.WorkshopModule.CollectProduct(slotId) != CollectProductResult.Ok)
            return false;

        _SignalBus.FireSignal(new ProductionProductCollectedSignal());
        _SignalBus.FireSignal(action);
        _SignalBus.FireSignal(new EnqueueNotificationSignal(new MenuNotificationDescriptor(_Localization.Get("Menu/ShardsAdded/Title"))));
        return true;
    }

    private WorkshopActionSignal Describe(string action, string slotId, string? payItemId = null, int price = 0) =>
        new(action, GetConstructionData(slotId).RecipeId, SecondsLeft(slotId), payItemId, price);

    private bool CheckStarted(ProductionStartResult result)
    {
        if (result == ProductionStartResult.NotEnoughCurrency)
            ToastNotEnoughCurrency();
        return result == ProductionStartResult.Ok;
    }

    private void AnnounceRun(string recipeId)
    {
        var recipe = _RecipeDefsList[recipeId];
        _SignalBus.FireSignal(new WorkshopProductionRunStartedSignal(recipeId));
        _SignalBus.FireSignal(new WorkshopActionSignal(
            WorkshopActionSignal.Start, recipeId, recipe.DurationSeconds, recipe.ProductionCostCurrencyId,
            recipe.ProductionCostCurrencyAmount));
    }

    private void ToastNotEnoughCurrency() => _SignalBus.NotifyFailure(_Localization.Get("Error/NotEnoughCurrency/Title"));
}
