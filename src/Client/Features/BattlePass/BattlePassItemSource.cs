using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Features;

/// <summary>Names the pass as a source of an item, and leads there once a season has started.</summary>
public sealed class BattlePassItemSource : ConditionalPanelTargetedSourceProvider
{
    [Dependency] private readonly BattlePassService _BattlePassService = null!;

    protected override int[] RelevantIndices => [7];

    protected override string Icon => "battle-pass";

    protected override string _TargetPanelName => MenuPanelNames.BattlePass;

    protected override bool IsAvailable() => _BattlePassService.HasSeason;
}
