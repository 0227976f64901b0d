/*
 * Runs the laboratory, where the player picks a recipe, fills a jar for each component it needs
 * and merges them into its product. The chosen recipe and the items assigned to its slots are the
 * only state, and the displays read both back through the controller interface. Whatever changes
 * that state then calls UpdateDisplays, which refreshes the button, the hint, the still and the
 * jars. A new recipe list goes through ListBlueprints and HandleHostClicked, which empties the
 * jars and selects the first recipe. Merging goes from the button through a confirmation window to
 * the service.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu.Merging;

/// <summary>The laboratory: this week's recipes, and the chosen one with a jar for each component.</summary>
public sealed partial class MergingPanel : MenuRegisteredPanel, MergingRecipyDisplayBase.IController
{
    private const float ListWidth = 1088, MergeWidth = 664;

    [Dependency] private readonly MergingService _MergingService = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly NotificationService _NotificationService = null!;
    [Dependency] private readonly UIWindowsService _WindowsService = null!;

    /// <summary>
    /// The index in this array is the slot number that a recipe uses as its component key.
    /// </summary>
    private readonly MergingRecipeComponentDisplay[] _jars;
    private readonly MergingRecipeProductDisplay _still;
    private readonly InventoryItemScrollView _RecepyList;
    private readonly Countdown _TimeRemaining;
    private readonly Body _mergeHint;
    private readonly Button _AssembleButton, _InfoButton;
    private readonly GenericSlidingPanel _SlidingPanel;
    /// <summary>
    /// Holds only filled slots, keyed by slot number, so its count is the number of full jars. It
    /// always belongs to the pending recipe and is cleared whenever a recipe is selected.
    /// </summary>
    private readonly Dictionary<int, InventoryItemDescriptor> _AssignedComponents = [];
    /// <summary>
    /// Null while there is no recipe to choose, which disables the slots and hides the merge button
    /// and its hint.
    /// </summary>
    private MergeRecipeDescriptor? _PendingRecipe;
    private SetupDataContainer? _LastContainer;

    public MergingPanel()
    {
        // Makes one jar for each pipe picture. A recipe key beyond the last pipe would get no jar,
        // so new slots need a picture as well.
        _jars = [.. LaboratoryPictures.Pipes.Select((_, slot) => new MergingRecipeComponentDisplay(this, slot))];
        // This one group sits on the element with the hint and the merge button, and is also what
        // the sliding panel is told it covers.
        var merging = new CanvasGroup();
        var stage = new PosterStage(LaboratoryPictures.Room)
        {
            Content =
            [
                .. _jars,
                _still = new MergingRecipeProductDisplay(this),
                new Row
                {
                    Left = Space.Edge, Top = 798, Width = ListWidth, Height = 44,
                    Children = [new Label("Laboratory/Recipes") { Grow = 1 }, _TimeRemaining = new Countdown { Colour = Hue.Fog }],
                },
                _RecepyList = new InventoryItemScrollView(CreateRecipeHost)
                {
                    Left = Space.Edge, Top = 852, Width = ListWidth, Height = InventoryItemHost.SmallSize.Y,
                },
                new Element
                {
                    Right = Space.Edge, Top = 840, Width = MergeWidth, Height = 196, Components = [merging],
                    Children =
                    [
                        _mergeHint = new Body { Top = 0, Height = 44, Align = .5f, Lines = 1, Colour = Hue.Fog },
                        _AssembleButton = new Button("Laboratory/Merge", "laboratory")
                        {
                            Left = 0, Right = 0, Bottom = 0, Height = 144, Style = TextStyles.Title, Role = Role.Main,
                            Clicked = AssembleButtonClicked,
                        },
                    ],
                },
            ],
        };
        var page = new MenuPage("Laboratory/Title") { Backdrop = [stage] };
        _InfoButton = page.Title.SceneObject.AddChild(new IconButton("info", 48) { Right = -72, IconSize = 28, Clicked = ShowHelp });

        Name = MenuPanelNames.Laboratory;
        _SlidingPanel = new GenericSlidingPanel
        {
            HasLid = false, Covered = merging, Contents = [new ComponentSelectionSlideWindowContent()],
        };
        Children = [page, _SlidingPanel];
        _TimeRemaining.Timer.SetWrapper("Laboratory/NewRecipesIn");
        // A click by the player is not automatic, so it is reported to the service as an
        // interaction.
        _RecepyList.OnHostClicked += (host, data) => HandleHostClicked(host, data, automatic: false);
        // The selection mark is dropped here when the sliding panel closes, so the methods that
        // close it don't have to clear the mark themselves.
        _SlidingPanel.OnPanelClosing += () => MarkSelectedJar(null);
    }

    public int FilledSlotCount => _AssignedComponents.Count;

    /// <summary>
    /// Lists the recipes again, which empties the jars, if the container is a different one or if
    /// an assigned item is no longer spare. With the same container and no assigned items the check
    /// passes, and the chosen recipe stays.
    /// </summary>
    public override void Setup(SetupDataContainer container)
    {
        // Coming back from another screen brings the same container, and keeps the jars.
        if (container != _LastContainer || !_AssignedComponents.Values.All(_ItemsService.IsSpare))
            ListBlueprints();
        _LastContainer = container;
    }

    /// <summary>
    /// The order of the checks matters. A slot that the recipe lacks is disabled, a filled one
    /// counts as provided without a look at the stock, and only an empty one is searched for a free
    /// item.
    /// </summary>
    public RecipySlotState CheckRecepySlotContent(int slot)
    {
        if (_PendingRecipe?.ComponentDescriptors.GetValueOrDefault(slot) is not { } needed)
            return RecipySlotState.SlotDisabled;
        if (_AssignedComponents.ContainsKey(slot))
            return RecipySlotState.ItemProvided;

        return GetUnassignedItems(needed.ItemDef.Id).Any() ? RecipySlotState.ItemAvailable : RecipySlotState.NoItemAvailable;
    }

    /// <summary>
    /// Clearing a slot that is already empty changes nothing in the dictionary. The sliding panel
    /// closes too, since its choice was made for the slots as they were.
    /// </summary>
    public void ClearComponentSlot(int slot)
    {
        _AssignedComponents.Remove(slot);
        _SlidingPanel.ClosePanel();
        UpdateDisplays();
    }

    public InventoryItemDescriptor? GetProductData() => _PendingRecipe?.ProductDescriptor;

    /// <summary>
    /// The assigned item comes before the needed one, so a jar changes from the recipe's sample to
    /// the player's own item once it is filled.
    /// </summary>
    public InventoryItemDescriptor? GetSlotData(int slot) =>
        _AssignedComponents.GetValueOrDefault(slot) ?? _PendingRecipe?.ComponentDescriptors.GetValueOrDefault(slot);

    /// <summary>
    /// Leaves the assigned items and the last container alone, because Setup relies on them when
    /// the player returns.
    /// </summary>
    public override void OnClose() => _SlidingPanel.ClosePanel();

    protected override void OnInitializing()
    {
        // The service rotates the recipes; the countdown only shows when.
        _MergingService.RecipyListUpdated += ListBlueprints;
        this.ListenWhileEnabled<ItemAddedSignal>(OnItemAdded);
        // The still and the jars switch to these pictures while the player fills slots, so they
        // are prepared before they are first needed.
        foreach (var picture in LaboratoryPictures.Stills.Append(LaboratoryPictures.FullJar))
            LargeImage.Prepare(World, picture);
    }

    protected override void OnDestroyed()
    {
        // The handler is added in OnInitializing, so a panel that never got that far has nothing
        // to remove.
        if (IsInitialized)
            _MergingService.RecipyListUpdated -= ListBlueprints;
    }

    private static InventoryItemHost CreateRecipeHost() =>
        new(InventoryItemWidgetType.Small)
        {
            Width = 204, HasBadge = true, Attachments = [new BadgeNotificationHostAttachmentBase(BadgePaths.Blueprints)],
        };

    /// <summary>
    /// Leaves out items that already sit in a jar, compared by state id. If slots 0 and 1 need the
    /// same item and the player owns one, filling slot 0 leaves none for slot 1, which then reports
    /// NoItemAvailable.
    /// </summary>
    private IEnumerable<IInventoryState> GetUnassignedItems(string itemId) =>
        _ItemsService.GetItemStates(itemId).Where(state => _AssignedComponents.Values.All(item => item.Id != state.Id));

    private void ListBlueprints()
    {
        // Recipes without a descriptor are dropped by OfType, so the list shows only those that
        // can be resolved.
        _RecepyList.SetViewedItems(_MergingService.RecepiList
            .Select(_MergingService.GetRecipeDescriptor)
            .OfType<MergeRecipeDescriptor>()
            .Select(recipe => new MergeRecepyInventoryItemWidgetData(recipe, _MergingService)));
        // Selects the first recipe without reporting it as an interaction. If the list is empty,
        // both arguments are null and the panel falls back to having no recipe.
        HandleHostClicked(_RecepyList.Hosts.FirstOrDefault(), _RecepyList.ViewedItems.FirstOrDefault(), automatic: true);
        _TimeRemaining.Start(() => _MergingService.TillRefresh);
    }

    /// <summary>
    /// Selecting a recipe always starts with empty jars, even if it is the one already chosen. The
    /// displays are updated last, once the new recipe and the cleared slots are both in place.
    /// </summary>
    private void HandleHostClicked(InventoryItemHost? chosen, InventoryItemWidgetData? data, bool automatic)
    {
        _AssignedComponents.Clear();
        _PendingRecipe = (data as MergeRecepyInventoryItemWidgetData)?.RecipeDescriptor;
        _RecepyList.IterateHosts((host, _) => host.IsSelected = host == chosen);
        _SlidingPanel.ClosePanel();
        if (_PendingRecipe != null && !automatic)
            _MergingService.BlueprintInteracted(_PendingRecipe.RecipeId);
        UpdateDisplays();
    }

    private void UpdateDisplays()
    {
        // Complete means that every slot of the recipe has an item. If it needs slots 0 and 1 and
        // only 0 is filled, the button stays visible but disabled. Without a recipe the result is
        // false.
        bool isComplete = _PendingRecipe?.ComponentDescriptors.Keys.All(_AssignedComponents.ContainsKey) ?? false;
        _AssembleButton.IsActive = _mergeHint.IsActive = _PendingRecipe != null;
        _AssembleButton.IsDisabled = !isComplete;
        _mergeHint.SetLocalized(isComplete ? "Laboratory/Hint/Full" : "Laboratory/Hint/Fill");
        _still.UpdateState();
        foreach (var jar in _jars)
            jar.UpdateState();
    }

    private void AssembleButtonClicked()
    {
        // Keeps the recipe in a local, so the answer is tied to the one named in the question and
        // Merge can compare it with the current choice.
        if (_PendingRecipe is not { } recipe)
            return;

        string name = _Localization.Get(LocalizationKeys.GetItemNameKey(recipe.ProductDescriptor.ItemDef));
        _WindowsService.OpenMergeConfirmationWindow(name, answer => Merge(recipe, answer), "Laboratory/Create/Confirm");
    }

    private void Merge(MergeRecipeDescriptor recipe, DialogWindowResult answer)
    {
        // The week may have turned while the question was open.
        if (answer != DialogWindowResult.Accept || !ReferenceEquals(recipe, _PendingRecipe))
            return;

        // This query is lazy and reads the dictionary only when it is enumerated, so the jars must
        // not be cleared before the service has used it.
        var components = _AssignedComponents.Select(slot => (slot.Key, slot.Value.Id));
        // The jars are emptied only if the merge succeeds. After a failure they keep their items.
        if (_NotificationService.RunSilently(() => _MergingService.TryMergeItems(recipe.RecipeId, components)))
            _AssignedComponents.Clear();
        UpdateDisplays();
    }

    private void ShowHelp()
    {
        var help = new SetupDataContainer()
            .Set(new PerksInfoWindowLayout.SetupData("Laboratory/Title"))
            .Set(new PerksInfoWindowContent.SetupData(Describe, LaboratoryPictures.Stills[^1]));
        _WindowsService.OpenInfoWindow<PerksInfoWindowLayout>(_InfoButton, help);

        static string Describe(ILocalization texts) => $"{texts.Get("Laboratory/Description")}\n\n{texts.Get("Laboratory/Description2")}";
    }

    /// <summary>A recipe in the list, shown as its product.</summary>
    public sealed class MergeRecepyInventoryItemWidgetData(MergeRecipeDescriptor recipe, MergingService service)
        : InventoryItemWidgetData(recipe.ProductDescriptor, showInfo: false, fullRP: false), IPathSource, IAttentivePathSource
    {
        public MergeRecipeDescriptor RecipeDescriptor => recipe;

        /// <summary>
        /// Includes the recipe id, so two recipes for products of the same type still have separate
        /// badge paths.
        /// </summary>
        public string GetPath() => $"{Descriptor.ItemDef.ItemType}/{recipe.RecipeId}";

        /// <summary>
        /// Makes the same service call as a click on the recipe, so a displayed badge counts as an
        /// interaction too.
        /// </summary>
        public void BadgeDispalyed() => service.BlueprintInteracted(recipe.RecipeId);
    }
}
