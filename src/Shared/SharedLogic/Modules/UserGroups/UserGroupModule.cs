namespace MorvelLib.SharedLogic.Modules;

/// <summary>Checks whether the player belongs to a named group: one whose conditions are all met.</summary>
public sealed class UserGroupModule : SharedLogicModule<UserGroupModuleState>
{
    [Dependency] private readonly List<UserGroupDef> _UserGroupDefs = null!;
    [Dependency] private readonly ConditionModule _ConditionModule = null!;

    private readonly HashSet<string> _groupsBeingAsked = [];

    public override int MakeDefaultStatePriority => 61;

    private ILookup<string, ConditionDescription> GroupsConditions =>
        field ??= _UserGroupDefs.ToLookup(def => def.GroupId, def => new ConditionDescription(def.Condition, def.Argument));

    public bool IsInUserGroup(string? groupName)
    {
        if (string.IsNullOrEmpty(groupName) || !GroupsConditions.Contains(groupName))
            return false;

        // Tables can be downloaded, and a cycle in one must not overflow the stack.
        if (!_groupsBeingAsked.Add(groupName))
            throw new InvalidOperationException($"The user group {groupName} depends on itself.");

        try
        {
            return GroupsConditions[groupName].All(rule => _ConditionModule.IsConditionMet(rule.Condition, rule.Argument));
        }
        finally
        {
            _groupsBeingAsked.Remove(groupName);
        }
    }
}
