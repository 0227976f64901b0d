namespace MorvelLib.SharedLogic.StateUpgrading;

/// <summary>One step from a stored profile's layout to the next. It may depend on modules, their states and the tables.</summary>
public interface IStateUpgrader
{
    /// <summary>The profile's version after this step.</summary>
    int TargetStateId { get; }

    void UpgradeState();
}
