/*
 * Fills in what the three buildings' markers say beyond their title. The shared base calls
 * Describe when it refreshes the texts, at most once a second, and asks for LockText when a locked
 * marker is clicked. Each provider reads its service afresh, so a finished job or a new countdown
 * shows at the next refresh.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;

namespace QV.UI.Markers;

/// <summary>The workshop's marker. It says that shards are ready, or counts down to the next ones.</summary>
public sealed class WorkshopFeatureMapMarkerProvider() : StrategicMapFeatureMarkerProvider("Workshop/Panel/Title", MenuPanelNames.Workshop)
{
    [Dependency] private readonly WorkshopService _WorkshopService = null!;

    protected override string LockText => _WorkshopService.FormatWorkshopLockText("Workshop/Avaible");

    protected override void Describe(StrategicMapFeatureProviderData data)
    {
        // Must come first: it empties the description and clears both flags. The data object is
        // reused, so IsDone would otherwise stay set after the shards are collected.
        base.Describe(data);
        // Finished work wins over a running timer. With neither, the description stays empty and
        // the widget hides its second line.
        if (_WorkshopService.AnyProductionReady)
        {
            data.IsDone = true;
            data.Description = _Localization.Get("Workshop/Panel/Slot/Done");
        }
        else if (_WorkshopService.FeaturedProductionTimer is { } timeLeft)
        {
            data.ShowTimer = true;
            data.Description = WorkshopService.FormatProductionTimeLocalized(timeLeft, _Localization);
        }
    }
}

/// <summary>The laboratory's marker. It counts down to the next recipes.</summary>
public sealed class LaboratoryFeatureMapMarkerProvider() : StrategicMapFeatureMarkerProvider("Laboratory/Title", MenuPanelNames.Laboratory)
{
    [Dependency] private readonly MergingService _MergingService = null!;

    protected override string LockText => _MergingService.FormatLaboratoryLockText("Laboratory/Avaible");

    protected override void Describe(StrategicMapFeatureProviderData data)
    {
        base.Describe(data);
        // While merging is locked the description stays empty, as the base call left it.
        data.ShowTimer = _MergingService.IsMergingUnlocked;
        if (data.ShowTimer)
            data.Description = _MergingService.TillRefresh.FormatTime(_Localization);
    }
}

/// <summary>The recycler's marker.</summary>
public sealed class DisassemblingFeatureMapMarkerProvider() : StrategicMapFeatureMarkerProvider("Recycler/Title", MenuPanelNames.Recycler)
{
    [Dependency] private readonly DisassemblingService _DisassemblingService = null!;

    protected override string LockText => _DisassemblingService.FormatRecyclerLockText("Recycler/Avaible");
}
