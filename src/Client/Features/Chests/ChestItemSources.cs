using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Features;

/// <summary>Says that an item or its shards are found in chests, and leads there.</summary>
public sealed class ChestItemSource : PanelTargetedSourceProvider
{
    protected override int[] RelevantIndices => [3, 6];
    protected override string Icon => "chest";
    protected override string _TargetPanelName => MenuPanelNames.Chests;
}

/// <summary>Says that an item or its shards are found in the mega chest, and leads there.</summary>
public sealed class MegaChestItemSource : PanelTargetedSourceProvider
{
    protected override int[] RelevantIndices => [2, 4];
    protected override string Icon => "crown";
    protected override string _TargetPanelName => MenuPanelNames.Chests;
}
