namespace MorvelLib.SharedLogic.StateUpgrading;

/// <summary>One step from a stored profile's layout to the next. It may depend on modules, their states and the tables.</summary>
public interface IStateUpgrader
{
    /// <summary>The version that a profile has afterwards.</summary>
    int TargetStateId { get; }

    void UpgradeState();
}
