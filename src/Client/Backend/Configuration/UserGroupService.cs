using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Backend;

/// <summary>Checks whether the player meets the conditions of a named group.</summary>
public sealed class UserGroupService
{
    [Dependency] private readonly UserGroupModule _UserGroupModule = null!;

    public bool IsInUserGroup(string? groupName) => _UserGroupModule.IsInUserGroup(groupName);
}
