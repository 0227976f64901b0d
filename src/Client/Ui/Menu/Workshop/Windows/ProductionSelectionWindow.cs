using Brakmoor.Client.Ui.Framework;
using Common.Core.Features.Shards;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Lists the workshop's recipes by type of item. The result is the chosen recipe's id, or empty.</summary>
[Window("ProductionSelectionWindow")]
public sealed class ProductionSelectionWindow : SelectionWindow<string>
{
    private static readonly ItemType[] _FilterItemTypes = [ItemType.Chassis, ItemType.Weapon, ItemType.Suspension, ItemType.Ability];

    [Dependency] private readonly List<WorkshopRecipeDef> _WorkshopRecipesDefs = null!;
    [Dependency] private readonly ShardsService _ShardsService = null!;

    private readonly List<ProductionSelectionWidget> _Widgets = [];
    private ItemType _CurrentItemType = _FilterItemTypes[0];

    [Template("Prefabs/UI/Windows/ProductionSelectionWindow")]
    public ProductionSelectionWindow() : this(new ItemTypeFilterWidget()) { }

    private ProductionSelectionWindow(ItemTypeFilterWidget filter)
        : base("Workshop/ProductionWindow/Title", "Workshop/ProductionWindow/Tip", ProductionSelectionWidget.Size, filter) =>
        filter.Setup(_FilterItemTypes, OnFilterChanged);

    public override List<TopBarVisibleElementKey> TopBarElementsVisibilityOverride { get; } =
        [TopBarVisibleElementKey.Soft, TopBarVisibleElementKey.Hard];

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        Result = "";
        RefreshRecipes();
    }

    public override void Reset()
    {
        base.Reset();
        ClearWidgets();
    }

    private void OnFilterChanged(ItemType type)
    {
        _CurrentItemType = type;
        RefreshRecipes();
    }

    private void RefreshRecipes()
    {
        ClearWidgets();
        foreach (var recipe in _WorkshopRecipesDefs.Where(row => _ShardsService.GetShardItemDef(row.ShardId)?.ItemType == _CurrentItemType))
        {
            var widget = Choices.SceneObject.AddChild(new ProductionSelectionWidget());
            widget.Inject();
            widget.Setup(recipe, () => OnProductionWidgetBuy(recipe.Id));
            _Widgets.Add(widget);
        }

        Rewind();
    }

    private void ClearWidgets()
    {
        foreach (var widget in _Widgets)
            widget.Release();
        _Widgets.Clear();
    }

    private void OnProductionWidgetBuy(string recipeId) => CloseWith(recipeId);
}
