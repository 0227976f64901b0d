namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row of "UserGroups": one of the conditions that the members of a group meet.</summary>
public sealed record UserGroupDef
{
    public string GroupId { get; init; } = "";
    public string Condition { get; init; } = "";
    public string Argument { get; init; } = "";
}
