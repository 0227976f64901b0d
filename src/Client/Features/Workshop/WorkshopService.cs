using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Framework;
using Common.Core.Features.Purchasing;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using QV.UI.Menu;

namespace Brakmoor.Client.Features;

/// <summary>Reads the workshop's slots, sells the locked ones, and announces when a production ends.</summary>
public sealed partial class WorkshopService : ILoadableService, IUnloadableService
{
    public const string RequiredLevelKey = "workshop_required_level";

    [Dependency] private readonly Dictionary<string, WorkshopSlotDef> _SlotDefs = null!;
    [Dependency] private readonly Dictionary<string, WorkshopRecipeDef> _RecipeDefsList = null!;
    [Dependency] private readonly SharedTimeService _TimeService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly PurchaseService _PurcaseService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly PlayerLevelManagementService _PlayerLevel = null!;
    [Dependency] private readonly RemoteConfigService _RemoteConfig = null!;
    [Dependency] private readonly WorkshopModule _WorkshopModule = null!;

    private readonly Dictionary<string, string> _PurchasableSlotOptions = [];

    // The end of the next production, or 0 if none is running.
    private long _ExpectedCompletionTick;

    /// <summary>The slot's production was started, finished by a boost, collected or cancelled.</summary>
    public event Action<string>? OnSlotStateChanged;

    public event Action<string>? OnSlotOpenOrClose;

    /// <summary>Raised for every level change at or above the required level, if the workshop was locked at start-up.</summary>
    public event Action? OnWorkshopUnlocked;

    public IReadOnlyList<WorkshopSlotState> AllSlots => _WorkshopModule.Slots;

    /// <summary>The slots whose production has not ended yet.</summary>
    public IEnumerable<WorkshopSlotState> CurrentProduction => ProducingSlots.Where(slot => Now < slot.ProductionFinishTick);

    public bool AnyProductionReady => ProducingSlots.Any(slot => Now >= slot.ProductionFinishTick);

    /// <summary>The time until the first uncollected production ends; negative once it has. Null if there is none.</summary>
    public TimeSpan? FeaturedProductionTimer => ProducingSlots.Min(slot => (TimeSpan?)new TimeSpan(slot.ProductionFinishTick - Now));

    public bool EmptySlotAvailable => _WorkshopModule.HaveEmptySlot();

    public bool IsWorkshopUnlocked => _PlayerLevel.CurrentLevel >= RequiredLevel;

    private int RequiredLevel => _RemoteConfig.GetValue<int>(RequiredLevelKey);

    private long Now => _TimeService.UtcNow.Ticks;

    private IEnumerable<WorkshopSlotState> ProducingSlots =>
        AllSlots.Where(slot => slot is { IsUnlocked: true, ItemCollected: false, RecipeId.Length: > 0 });

    public static string FormatProductionTime(TimeSpan time) => time.FormatTime();

    public static string FormatProductionTimeLocalized(TimeSpan time, ILocalization localization) => time.FormatTime(localization);

    /// <summary>The minutes to write after the hours. Below one hour they are rounded up, to at most 59.</summary>
    public static int SmartMinuteCount(TimeSpan time) =>
        time.TotalHours >= 1 ? time.Minutes : (int)Math.Ceiling(Math.Min(time.TotalMinutes, 59));

    public void Load()
    {
        _WorkshopModule.SlotStateChanged.Subscribe(OnModuleSlotStateChanged);
        _WorkshopModule.SlotOpenedOrClosed.Subscribe(OnModuleSlotOpenedOrClosed);
        _EngineEventProvider.OnUpdate += CheckCompletion;
        SharedLogicCommand.WorkshopModule.UpdateAutoOpened();
        WatchNextCompletion();

        foreach (var (slotId, productId) in _PurcaseService.GetPurchaseOptions(ItemType.WorkshopSlot))
            _PurchasableSlotOptions[slotId] = productId;
        if (!IsWorkshopUnlocked)
            _SignalBus.Subscribe<PlayerLevelChangedSignal>(OnPlayerLevelChanged, this);
    }

    public void Unload()
    {
        _EngineEventProvider.OnUpdate -= CheckCompletion;
        _WorkshopModule.SlotStateChanged.Unsubscribe(OnModuleSlotStateChanged);
        _WorkshopModule.SlotOpenedOrClosed.Unsubscribe(OnModuleSlotOpenedOrClosed);
        _SignalBus.UnSubscribeFromAll(this);
    }

    public string FormatWorkshopLockText(string localizationKey) => _Localization.Format(localizationKey, RequiredLevel);

    public bool IsSlotUnlocked(string slotId) => _WorkshopModule.IsSlotUnlocked(slotId);

    public (bool IsAutoOpen, int LevelRequired) GetUnlockInfo(string slotId) =>
        _SlotDefs.TryGetValue(slotId, out var slot) ? (slot.IsAutoOpen, slot.LevelRequired) : (false, -1);

    /// <summary>A slot without a production has an empty recipe id, and counts as ready and collected.</summary>
    public (string RecipeId, long FinishTick, bool IsReady, bool IsCollected) GetConstructionData(string slotId)
    {
        var (recipeId, finishTick, isCollected) = _WorkshopModule.GetConstructionData(slotId);
        return (recipeId, finishTick, Now >= finishTick, isCollected);
    }

    public (string ShardId, int Count) GetRecipeDetails(string recipeId) =>
        _RecipeDefsList.TryGetValue(recipeId, out var recipe) ? (recipe.ShardId, recipe.ProducedCount) : ("", 0);

    public (TimeSpan Duration, TimeSpan AdBoost, List<InventoryItemData>? Cost) ProductionInfo(string recipeId)
    {
        if (!_RecipeDefsList.TryGetValue(recipeId, out var recipe))
            return (TimeSpan.FromHours(24), TimeSpan.FromHours(2), null);

        InventoryItemData cost = new(recipe.ProductionCostCurrencyId, recipe.ProductionCostCurrencyAmount);
        return (TimeSpan.FromSeconds(recipe.DurationSeconds), TimeSpan.FromSeconds(recipe.AdBoostSeconds), [cost]);
    }

    public TimeSpan GetRecipeDuration(string recipeId) =>
        TimeSpan.FromSeconds(_RecipeDefsList.GetValueOrDefault(recipeId)?.DurationSeconds ?? 0);

    public int SecondsLeft(string slotId) => (int)Math.Max(0, (GetConstructionData(slotId).FinishTick - Now) / TimeSpan.TicksPerSecond);

    /// <summary>The tick at which the next advert boost is ready. Null if one is ready now, or if there is nothing to boost.</summary>
    public long? AdCooldown(string slotId)
    {
        // The module does not refill the charges while it is read, so a tick in the past means that one is ready.
        long nextChargeTick = _WorkshopModule.AdBoostSummary(slotId, Now).NextChargeTick;
        return nextChargeTick > Now ? nextChargeTick : null;
    }

    /// <summary>The price of finishing the production now, or null if none is running.</summary>
    public List<InventoryItemData>? GetBoostCost(string slotId) => _WorkshopModule.GetBoostPrice(slotId, Now);

    /// <summary>Opens the slots whose level has been reached, and returns all slots in display order.</summary>
    public List<string> GetOrderedSlotIdList()
    {
        SharedLogicCommand.WorkshopModule.UpdateAutoOpened();
        return _WorkshopModule.GetOrderedSlotsList(Now);
    }

    /// <summary>The id of the product that sells the slot; empty if there is none.</summary>
    public string GetPurchaseId(string slotId) => _PurchasableSlotOptions.GetValueOrDefault(slotId, "");

    public List<InventoryItemData>? GetPurchasePrice(string slotId) =>
        _PurchasableSlotOptions.TryGetValue(slotId, out string? productId) ? _PurcaseService.GetProductPrice(productId) : null;

    public InventoryItemWidgetData? GetSlotItemWidgetData(string slotId) => _PurcaseService.GetProductItemsDescriptor(GetPurchaseId(slotId))
        .Where(item => item.ItemDef.ItemType == ItemType.WorkshopSlot)
        .Select(item => new InventoryItemWidgetData(item, showInfo: true, fullRP: false))
        .FirstOrDefault();

    /// <summary>Buys the slot without asking.</summary>
    public void InitiateSlotPurchase(string slotId)
    {
        if (_PurchasableSlotOptions.TryGetValue(slotId, out string? productId))
            _PurcaseService.PurchaseProduct(productId);
    }

    private void CheckCompletion()
    {
        if (_ExpectedCompletionTick > 0 && Now >= _ExpectedCompletionTick)
            WatchNextCompletion();
    }

    /// <summary>Also announces the production that was watched until now, if it has ended.</summary>
    private void WatchNextCompletion()
    {
        long now = Now;
        bool hasEnded = _ExpectedCompletionTick > 0 && now >= _ExpectedCompletionTick;
        _ExpectedCompletionTick = _WorkshopModule.ExpectedAssembleTick(now);
        if (hasEnded)
            _SignalBus.FireSignal(new ProductionCompletedSignal());
    }

    private void OnModuleSlotStateChanged(string slotId)
    {
        WatchNextCompletion();
        OnSlotStateChanged?.Invoke(slotId);
    }

    private void OnModuleSlotOpenedOrClosed(string slotId)
    {
        EngineLog.Info("OpenOrClose event fired for slotId " + slotId);
        WatchNextCompletion();
        OnSlotOpenOrClose?.Invoke(slotId);
    }

    private void OnPlayerLevelChanged(PlayerLevelChangedSignal signal)
    {
        if (IsWorkshopUnlocked)
            OnWorkshopUnlocked?.Invoke();
    }
}
