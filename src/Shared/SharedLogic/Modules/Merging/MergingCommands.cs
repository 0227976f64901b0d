/*
 * Declares one message per merging command, named after module and method, with properties named
 * after that method's parameters.
 */
namespace S;

[Record]
public sealed class MergingModule_Merge
{
    [Key(1)] public string? recipeId { get; set; }
    [Key(2)] public MergeComponentDesignationList? designatedComponents { get; set; }
}

[Record]
public sealed class MergingModule_RefreshActiveSets;

[Record]
public sealed class MergingModule_TestForceRefreshSets;
