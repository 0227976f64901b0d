namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row of "MergeRecipeProducts": one product of a recipe.</summary>
public sealed record MergingRecipeDef
{
    public string MergeRecipeId { get; init; } = "";
    public string MergedItemId { get; init; } = "";
    public int MergedItemCount { get; init; }
}

/// <summary>A row of "MergeRecipeComponents": the item that a recipe needs at one position.</summary>
public sealed record MergingRecipeComponentDef
{
    public string MergeRecipeId { get; init; } = "";
    public string ComponentItemId { get; init; } = "";
    public int ComponentDisplayPosition { get; init; }
}

/// <summary>A row of "MergeRecipeProductGroups": one recipe of a weekly set.</summary>
public sealed record MergeRecipeGroupDef : IAvailable
{
    public string GroupId { get; init; } = "";
    public string PecipyProductId { get; init; } = "";

    /// <summary>The group's position in the rotation; the group's first row decides.</summary>
    public int RotationIndex { get; init; }

    public string Available { get; init; } = "";
}
