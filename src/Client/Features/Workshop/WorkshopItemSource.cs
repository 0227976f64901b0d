using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Features;

/// <summary>Says that an item's shards are made in the workshop, and leads there once it is unlocked.</summary>
public sealed class WorkshopItemSource : ConditionalPanelTargetedSourceProvider
{
    [Dependency] private readonly WorkshopService _WorkshopService = null!;

    protected override int[] RelevantIndices => [1];

    protected override string Icon => "workshop";

    protected override string _TargetPanelName => MenuPanelNames.Workshop;

    protected override bool IsAvailable()
    {
        if (_WorkshopService.IsWorkshopUnlocked)
            return true;

        _SignalBus.NotifyFailure(_WorkshopService.FormatWorkshopLockText("Workshop/Avaible"));
        return false;
    }
}
