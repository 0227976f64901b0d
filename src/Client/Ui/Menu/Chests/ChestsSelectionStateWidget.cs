using System.Collections;
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Purchasing;
using QV.UI;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Offers the chests. While the mega chest can be opened, it is the only one.</summary>
public sealed class ChestsSelectionStateWidget : ChestPanelStateBase
{
    /// <summary>The pictures that are on the screen are requested first.</summary>
    private const float PrepareDelaySeconds = .5f;

    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly ChestsService _ChestsService = null!;
    [Dependency] private readonly ItemPreviewPreparationService _ItemPreviewPreparationService = null!;

    private readonly ChestWidget[] _ChestsWidgets = [new(isMega: false), new(isMega: false), new(isMega: false)];
    private readonly ChestWidget _MegaChestWidget = new(isMega: true);
    private readonly ClickGuard _clickGuard;

    public ChestsSelectionStateWidget()
    {
        Flow = Flow.CentredRow;
        Gap = 24;
        Left = Right = 0;
        var group = new CanvasGroup();
        Components = [group, _clickGuard = new ClickGuard(group)];
        Children = [.. _ChestsWidgets.Select(widget => widget.SceneObject), _MegaChestWidget];
    }

    public override void ChangeState(bool enable)
    {
        base.ChangeState(enable);

        // The second half of a double click on "All chests" must not open one.
        if (enable)
            _clickGuard.Hold();
    }

    public override void Refresh() => SetChests([.. _ChestsService.Chests.Values], _CurrentPanel.MegaChestAvailable);

    public void SetChests(List<ChestProductData> chests, bool megaChestAvailable)
    {
        var mega = megaChestAvailable ? chests.Find(chest => chest.IsMega) : null;
        var regular = mega == null ? chests.FindAll(chest => !chest.IsMega) : [];
        Show(_MegaChestWidget, mega, isRecommended: true);
        foreach (var (index, widget) in _ChestsWidgets.Index())
            Show(widget, regular.ElementAtOrDefault(index), isRecommended: index == regular.Count - 1);
    }

    protected override void OnEnabled() => StartRoutine(PrepareRoll());

    private void Show(ChestWidget widget, ChestProductData? chest, bool isRecommended)
    {
        widget.IsActive = chest != null;
        if (chest == null)
            return;

        string productId = chest.Product.ProductId;
        widget.Setup(
            () => _CurrentPanel.OpenChest(productId, 1), () => _UIWindowsService.OpenChestInfoWindow(chest, chest.IsMega, widget), chest);
        widget.IsRecommended = isRecommended && _ChestsService.GetAvailableChestsCount(productId) > 0;
    }

    private IEnumerator PrepareRoll()
    {
        yield return null;   // the panel injects it only after this
        _ItemPreviewPreparationService.PrepareChests();
        yield return Wait.RealSeconds(PrepareDelaySeconds);

        foreach (var chest in _ChestsService.Chests.Values.Where(chest => chest.IsMega == _CurrentPanel.MegaChestAvailable))
        {
            LargeImage.Prepare(World, ChestPictures.Of(chest.Def.Id, isOpen: true));
            LargeImage.Prepare(World, _CurrentPanel.RouletteGroundOf(chest));
        }
    }
}
