namespace MorvelLib.SharedLogic.Modules;

/// <summary>Which recipes the laboratory offers this week. Both lists are null until the first refresh.</summary>
[Record]
public sealed class MergingModuleState
{
    [Key(0)] public List<string>? _ActiveSets { get; set; }
    [Key(1)] public long NextRefresh { get; set; }

    /// <summary>Recipes that replace those of the active set whose products are not available.</summary>
    [Key(2)] public List<string>? _FillerRecipes { get; set; }
}
