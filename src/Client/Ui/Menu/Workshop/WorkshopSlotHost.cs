/*
 * Shows one of seven cards for a workshop slot and swaps it as the slot's state changes. A
 * controller and a slot id must both be set before a card appears; UpdateWidget then reads the
 * slot's data, picks the state and gets the matching card through SetupGenericWidget. Button
 * presses go to the controller with the active slot id, and most answers come back through
 * UpdateIfTrue, which picks the card again. Changes from elsewhere arrive through SlotUpdated.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One bench of the workshop. It shows the card for its slot's state, and passes the card's buttons on.</summary>
public sealed class WorkshopSlotHost : Element, IPathProvider, IPointerClick
{
    public const float FrontTop = 552, FrontHeight = 360;

    private readonly Plate _front;
    private readonly FadingImage _bench;
    private readonly Element _WidgetRoot;
    private readonly ClickGuard _clickGuard;
    private IController? _ActiveController;
    private WorkshopSlotWidgetBase? _ActiveWidget;
    private Action<string>? __OnBadgePathUpdated;

    public WorkshopSlotHost()
    {
        Width = WorkshopPictures.BenchWidth;
        Height = FrontTop + FrontHeight;
        var cards = new CanvasGroup();
        Children =
        [
            _front = new Plate(Hue.Slate) { Top = FrontTop, Height = FrontHeight, Cut = 24 },
            _bench = new FadingImage { Top = 0, Height = WorkshopPictures.BenchHeight },
            _WidgetRoot = new Element { Inset = 0, Components = [cards, _clickGuard = new ClickGuard(cards)] },
            new ConfigurableBadgeNotificationWidget(BadgePaths.Workshop, this) { Top = FrontTop },
        ];
    }

    public event Action<string> OnBadgePathUpdated
    {
        add
        {
            // A new subscriber gets the current id at once, so it need not wait for the next
            // SetupSlotId. Before a slot is set, that id is "".
            value(ActiveSlotId);
            __OnBadgePathUpdated += value;
        }
        remove => __OnBadgePathUpdated -= value;
    }

    /// <summary>Answers for the hosts and carries out their actions. A callback receives true if the slot has changed.</summary>
    public interface IController
    {
        /// <summary>A slot has changed by something other than its host's own action.</summary>
        event Action<string> SlotUpdated;

        /// <summary>
        /// The host adds the returned card to its own tree and keeps it until a card of another
        /// type is needed, then hands it back through Release.
        /// </summary>
        T GetWidget<T>() where T : WorkshopSlotWidgetBase;

        void Release(WorkshopSlotWidgetBase widget);

        WorkshopSlotWidgetData GetData(string slotId);

        WorkshopSlotAvailabilityData GetAvailability(string slotId);

        WorkshopSlotPurchaseData GetPurchaseData(string slotId);

        void SetProduction(string slotId, Action<bool> callback);

        void CancelProduction(string slotId, Action<bool> callback);

        void RestarsProduction(string slotId, Action<bool> callback);

        void BoostProduction(string slotId, Action<bool> callback);

        /// <summary>
        /// Answers directly instead of through a callback. On true the host plays the card's
        /// collected effect but does not pick a new card itself.
        /// </summary>
        bool CollectProduction(string slotId);

        void OnSlotClicked(string slotId);
    }

    /// <summary>Empty until a slot is set.</summary>
    public string ActiveSlotId { get; private set; } = "";

    /// <summary>
    /// For paths that cannot work without a controller, such as the button handlers. UpdateWidget
    /// and OnPathAcuired test the field themselves and do nothing when it is null.
    /// </summary>
    private IController Controller => _ActiveController ?? throw new InvalidOperationException("The host has no controller.");

    public void SetupController(IController? controller)
    {
        // Leaves the old controller first, so the host listens to one at a time; null only
        // detaches. The card is not refreshed here, so if the slot id is already set, call
        // UpdateWidget afterwards.
        _ActiveController?.SlotUpdated -= CheckUpdate;
        _ActiveController = controller;
        _ActiveController?.SlotUpdated += CheckUpdate;
    }

    public void SetupSlotId(string slotId)
    {
        // Set before the calls below, because UpdateWidget reads the slot from this property.
        ActiveSlotId = slotId;
        __OnBadgePathUpdated?.Invoke(slotId);
        UpdateWidget();
    }

    public void UpdateWidget()
    {
        if (_ActiveController == null || ActiveSlotId == "")
            return;

        var availability = Controller.GetAvailability(ActiveSlotId);
        var production = Controller.GetData(ActiveSlotId);
        // A collected production keeps its RecipeId but no longer counts as producing, which is
        // what leads to the repeat card below.
        bool isProducing = production is { IsCollected: false, RecipeId.Length: > 0 };
        var now = ContainerHolder.Container.Require<TimeProvider>().GetUtcNow().UtcDateTime;

        // The order matters: a running or finished production is shown before the lock state is
        // considered. The clock counts as well as the flag, so a production due at 12:00:00 is
        // complete at exactly 12:00:00 even if IsCompleted is still false.
        if (isProducing && (production.IsCompleted || production.CompletionTime <= now))
            ShowCompleted(production);
        else if (isProducing)
            ShowOngoing(production);
        else if (availability.IsUnlocked && production.RecipeId == "")
            SetupGenericWidget<EmptyWorkshopSlotWidget>().OnClicked = InitiateConstruction;
        else if (availability.IsUnlocked)
            ShowRepeat(production);
        else if (availability.IsAutounlock)
            SetupGenericWidget<LockedWorkshopSlotWidget>().SetupLockLevel(availability.AutounlockLevel);
        else if (Controller.GetPurchaseData(ActiveSlotId) is { IsPurchased: true } purchase)
            ShowPurchasable(purchase);
        else
            SetupGenericWidget<UnlockableWorkshopSlotWidget>().SetUnlockableSlotId(ActiveSlotId);
    }

    public void OnPathAcuired() => _ActiveController?.OnSlotClicked(ActiveSlotId);

    void IPointerClick.OnPointerClick(Pointer pointer) => OnPathAcuired();

    private void ShowCompleted(WorkshopSlotWidgetData production)
    {
        var card = SetupGenericWidget<CompletedProductionWidget>();
        card.SetupShardInfo(production.RecipeId);
        card.SetProductionProgress(1);
        // Handlers are assigned, not added, so setting up a reused card again does not make one
        // click act twice.
        card.OnTakeButtonClicked = TakeButtonClicked;
    }

    private void ShowOngoing(WorkshopSlotWidgetData production)
    {
        var card = SetupGenericWidget<OngoingProductionWidget>();
        card.SetupShardInfo(production.RecipeId);
        card.SetupTimer(production.CompletionTime);
        card.OnCancelButtonClicked = CancelButtonClicked;
        card.OnBoostButtonClicked = BoostButtonClicked;
        // When the timer runs out, the state is picked again from fresh data and the current time,
        // which replaces this card once the completion time is reached.
        card.OnTimerCompleted = UpdateWidget;
    }

    private void ShowRepeat(WorkshopSlotWidgetData production)
    {
        var card = SetupGenericWidget<RepeatProductionWidget>();
        card.SetupShardInfo(production.RecipeId);
        card.SetProductionProgress(0);
        card.SetupProductionRestartInfo();
        card.OnRepeatButtonClicked = RestartButtonClicked;
        // Clearing a collected recipe uses the same controller call as cancelling a running one.
        card.OnClearButtonClicked = CancelButtonClicked;
    }

    private void ShowPurchasable(WorkshopSlotPurchaseData purchase)
    {
        var card = SetupGenericWidget<PurchasableWorkshopSlot>();
        card.SetupPrice(purchase.Price);
        card.OnPurchaseIntended = purchase.TryPurchase;
    }

    /// <summary>Returns the current card if it has that type, and otherwise replaces it.</summary>
    private T SetupGenericWidget<T>() where T : WorkshopSlotWidgetBase
    {
        // A refresh within the same state keeps the card in place; the caller then only overwrites
        // its contents.
        if (_ActiveWidget is T current)
            return current;

        if (_ActiveWidget != null)
        {
            // Cleanup comes before Release, so the controller receives a card that has already
            // been reset. The guard is held only when one card replaces another, not for the first
            // card.
            _ActiveWidget.Cleanup();
            Controller.Release(_ActiveWidget);
            _clickGuard.Hold();
        }

        var card = _WidgetRoot.SceneObject.AddChild(Controller.GetWidget<T>());
        _ActiveWidget = card;
        _bench.Sprite = card.Bench;
        _front.Colour = card.FrontColour;
        return card;
    }

    private void CheckUpdate(string updatedSlotId)
    {
        // The controller reports changes for any slot, so other ids are ignored.
        if (updatedSlotId == ActiveSlotId)
            UpdateWidget();
    }

    // The answer of a window or an advert may come after the menu has been left.
    private void UpdateIfTrue(bool hasChanged)
    {
        // False leaves the present card as it is. On true, UpdateWidget reads the slot that is
        // active now, even if it changed while the answer was pending.
        if (hasChanged && this.IsAlive())
            UpdateWidget();
    }

    private void InitiateConstruction() => Controller.SetProduction(ActiveSlotId, UpdateIfTrue);

    private void CancelButtonClicked() => Controller.CancelProduction(ActiveSlotId, UpdateIfTrue);

    private void BoostButtonClicked() => Controller.BoostProduction(ActiveSlotId, UpdateIfTrue);

    private void RestartButtonClicked() => Controller.RestarsProduction(ActiveSlotId, UpdateIfTrue);

    private void TakeButtonClicked()
    {
        // The card is looked up after the call, since collecting may already have replaced it; a
        // card that is not a production card plays nothing.
        if (Controller.CollectProduction(ActiveSlotId))
            (_ActiveWidget as WorkshopProductionWidgetBase)?.PlayCollected();
    }
}
