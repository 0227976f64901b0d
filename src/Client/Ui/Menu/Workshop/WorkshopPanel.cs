using System.Collections;
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogicClient.Common.Core.Features.Ads;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The workshop: a bench for each production slot. It carries out what the player asks of the benches.</summary>
public sealed class WorkshopPanel : MenuRegisteredPanel, WorkshopSlotHost.IController
{
    [Dependency] private readonly WorkshopService _WorkshopService = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly AdsService _AdsService = null!;
    [Dependency] private readonly AudioService _AudioService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;

    private readonly Row _SlotHostsRoot;
    private readonly List<WorkshopSlotHost> _SpawnedHosts = [];

    public WorkshopPanel()
    {
        Name = MenuPanelNames.Workshop;
        Children =
        [
            new MenuPage("Workshop/Panel/Title")
            {
                Backdrop =
                [
                    new PosterStage(WorkshopPictures.Shed) { Content = [_SlotHostsRoot = new Row { Top = 120, Gap = Space.Part }] },
                ],
            },
        ];
    }

    public event Action<string>? SlotUpdated;

    public override void Setup(SetupDataContainer container)
    {
        var slotIds = _WorkshopService.GetOrderedSlotIdList();
        while (_SpawnedHosts.Count < slotIds.Count)
        {
            var host = _SlotHostsRoot.SceneObject.AddChild(new WorkshopSlotHost());
            host.SetupController(this);
            _SpawnedHosts.Add(host);
        }

        foreach (var (index, host) in _SpawnedHosts.Index())
        {
            host.IsActive = index < slotIds.Count;
            host.SetupSlotId(slotIds.ElementAtOrDefault(index) ?? "");
        }

        StartRoutine(AnnouncePanelOpen());
    }

    public T GetWidget<T>() where T : WorkshopSlotWidgetBase
    {
        string path = Path.GetWorkshopWidgetPath(typeof(T));
        var widget = _ResourceLoader.LoadResourceOnScene<T>(path) ?? throw new MissingResourceException(path);
        widget.Inject();
        return widget;
    }

    public void Release(WorkshopSlotWidgetBase widget)
    {
        widget.IsActive = false;
        widget.Destroy();
    }

    public WorkshopSlotWidgetData GetData(string slotId)
    {
        var (recipeId, finishTick, isReady, isCollected) = _WorkshopService.GetConstructionData(slotId);
        return new WorkshopSlotWidgetData(recipeId, new DateTime(finishTick, DateTimeKind.Utc), isReady, isCollected);
    }

    public WorkshopSlotAvailabilityData GetAvailability(string slotId)
    {
        var (isAutoOpen, level) = _WorkshopService.GetUnlockInfo(slotId);
        return new WorkshopSlotAvailabilityData(_WorkshopService.IsSlotUnlocked(slotId), isAutoOpen, level);
    }

    public WorkshopSlotPurchaseData GetPurchaseData(string slotId) => _WorkshopService.GetPurchaseId(slotId) == ""
        ? default
        : new WorkshopSlotPurchaseData(IsPurchased: true, _WorkshopService.GetPurchasePrice(slotId), () => OfferSlot(slotId));

    public void SetProduction(string slotId, Action<bool> callback) =>
        _UIWindowsService.ScheduleWindowOpening<ProductionSelectionWindow, string>(
            WindowParameters.DefaultCachedModal, SetupDataContainer.Empty,
            recipeId => callback(!string.IsNullOrEmpty(recipeId) && _WorkshopService.SetProduction(slotId, recipeId)));

    public void CancelProduction(string slotId, Action<bool> callback)
    {
        var production = GetData(slotId);
        if (production.IsCollected)
        {
            callback(_WorkshopService.CancelProduction(slotId));
            return;
        }

        var dialog = new DialogWindowSetupData
        {
            AcceptLocalizationKey = "Workshop/CancelWindow/Stop", DeclineLocalizationKey = "Workshop/CancelWindow/Continue",
            ButtonLayoutType = DialogWindowButtonLayoutType.DeclineAcceptLayout, IsRisky = true,
        };
        var refund = new CancelProductionWindow.SetupData(_WorkshopService.ProductionInfo(production.RecipeId).Cost ?? []);
        _UIWindowsService.ScheduleWindowOpening<CancelProductionWindow, DialogWindowResult>(
            WindowParameters.DefaultUncached, new SetupDataContainer().Set(dialog).Set(refund),
            answer => callback(answer == DialogWindowResult.Accept && _WorkshopService.CancelProduction(slotId)));
    }

    public void RestarsProduction(string slotId, Action<bool> callback) => callback(_WorkshopService.RestartProduction(slotId));

    public void BoostProduction(string slotId, Action<bool> callback)
    {
        var production = GetData(slotId);
        if (production.IsCompleted)
        {
            callback(false);
            return;
        }

        var adBoost = _WorkshopService.ProductionInfo(production.RecipeId).AdBoost;
        string adGain = adBoost.FormatTime(_Localization, displayedItems: adBoost.TotalHours > 1 ? 2 : 1);
        var offer = new BoostProductionWindow.SetupData(
            _WorkshopService.GetBoostCost(slotId),
            () => production.CompletionTime - _TimeProvider.GetUtcNow().UtcDateTime,
            _Localization.Format("Workshop/ProductionWindow/AdDiscount", adGain),
            _WorkshopService.AdCooldown(slotId));
        _UIWindowsService.ScheduleWindowOpening<BoostProductionWindow, BoostProductionWindow.WindowResult>(
            WindowParameters.DefaultCachedModal, new SetupDataContainer().Set(offer), choice => Boost(slotId, choice, callback));
    }

    public bool CollectProduction(string slotId)
    {
        bool isCollected = _WorkshopService.CollectItem(slotId);
        if (isCollected)
            _AudioService.PlaySound2D("RewardReveal");
        UpdateHosts();
        return isCollected;
    }

    public void OnSlotClicked(string slotId) => _SignalBus.FireSignal(new WorkshopSlotClickedSignal(slotId));

    protected override void OnInitializing()
    {
        _WorkshopService.OnSlotOpenOrClose += RaiseSlotUpdated;
        this.ListenWhileEnabled<PlayerLevelChangedSignal>(_ => UpdateHosts());   // a slot that opens by level raises no event
        foreach (var bench in (Sprite[])[WorkshopPictures.Free, WorkshopPictures.Working, WorkshopPictures.Done, WorkshopPictures.Resting])
            LargeImage.Prepare(World, bench);
    }

    protected override void OnDestroyed()
    {
        if (IsInitialized)
            _WorkshopService.OnSlotOpenOrClose -= RaiseSlotUpdated;
    }

    private IEnumerator AnnouncePanelOpen()
    {
        yield return Wait.EndOfFrame;
        _SignalBus.FireSignal(new WorkshopPanelOpenedSignal());
    }

    private void UpdateHosts() => _SpawnedHosts.ForEach(host => host.UpdateWidget());

    private void RaiseSlotUpdated(string slotId) => SlotUpdated?.Invoke(slotId);

    private void Boost(string slotId, BoostProductionWindow.WindowResult choice, Action<bool> callback)
    {
        if (choice != BoostProductionWindow.WindowResult.Ads)
        {
            callback(choice == BoostProductionWindow.WindowResult.Buy && _WorkshopService.BoostWithCash(slotId));
            return;
        }

        _AdsService.ShowRewardedAd(
            isWatched => callback(isWatched && _WorkshopService.BoostWithAd(slotId)), AdSource.BoostWorkshopProduction);
    }

    private void OfferSlot(string slotId)
    {
        if (_WorkshopService.GetSlotItemWidgetData(slotId) is not { } item)
            return;

        var dialog = new DialogWindowSetupData
        {
            TitleLocalizationKey = "Workshop/Slot/ForSale/Title", MessageLocalizationKey = "Workshop/Slot/ForSale/Text",
            HintLocalizationKey = "Workshop/ProductionWindow/Tip", ButtonLayoutType = DialogWindowButtonLayoutType.AcceptLayout,
        };
        var purchase = new PurchaseWindowSetupData(item, () => _WorkshopService.GetPurchasePrice(slotId));
        _UIWindowsService.ScheduleWindowOpening<SlotPurchaseWindow, DialogWindowResult>(
            WindowParameters.DefaultCachedModal, new SetupDataContainer().Set(dialog).Set(purchase), answer =>
            {
                if (answer == DialogWindowResult.Accept)
                    _WorkshopService.InitiateSlotPurchase(slotId);
            });
    }
}
