/*
 * Decides the player's test group once per Load, from a developer's forced choice or else from the
 * player's id, then announces it by signal.
 */
using MorvelLib.ClientConfig;
using MorvelLib.SharedLogicBase;

namespace Brakmoor.Client.Backend;

/// <summary>Assigns the player to one of the two test groups. Without a backend there is no experiment.</summary>
public sealed class ABTestService : ILoadableService
{
    [Dependency] private readonly ABTestSettings _ABTestSettings = null!;
    [Dependency] private readonly Config _Config = null!;
    [Dependency] private readonly ISharedLogic _SharedLogic = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    public bool IsInExperimentGroup { get; private set; }

    /// <summary>
    /// ToByteArray stores the first group little-endian, so byte 0 is that group's last two hex
    /// digits. An id starting 0a1b2c3e gives 0x3e, 62, and is in; 0a1b2c3d gives 61 and is not.
    /// Changing this would move players between groups.
    /// </summary>
    public static bool IsExperimentalId(Guid userId) => userId.ToByteArray()[0] % 2 == 0;

    public void Load()
    {
        // Outside development the setting is ignored. A forced GroupA yields false even for an
        // even id, and a forced GroupB yields true even with local state.
        var forcedGroup = Game.IsDevelopment ? _ABTestSettings.ForceGroup : ABTestSettings.TestGroup.None;
        IsInExperimentGroup = forcedGroup == ABTestSettings.TestGroup.None
            ? !_Config.UseLocalState && IsExperimentalId(_SharedLogic.PlayerId)
            : forcedGroup == ABTestSettings.TestGroup.GroupB;
        // Fired after the property is set, so a handler that reads it sees the new group.
        _SignalBus.FireSignal(new ABGroupSetSignal(IsInExperimentGroup));
    }
}
