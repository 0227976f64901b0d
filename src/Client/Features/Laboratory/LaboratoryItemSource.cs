using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Features;

/// <summary>Says that an item is made in the laboratory, and leads there once it is unlocked.</summary>
public sealed class LaboratoryItemSource : ConditionalPanelTargetedSourceProvider
{
    [Dependency] private readonly MergingService _MergingService = null!;

    protected override int[] RelevantIndices => [5];

    protected override string Icon => "laboratory";

    protected override string _TargetPanelName => MenuPanelNames.Laboratory;

    protected override bool IsAvailable()
    {
        if (_MergingService.IsMergingUnlocked)
            return true;

        _SignalBus.NotifyFailure(_MergingService.FormatLaboratoryLockText("Laboratory/Avaible"));
        return false;
    }
}
