namespace MorvelLib.SharedLogic.StateUpgrading;

/// <summary>Version 5 changed nothing in the saved states.</summary>
internal sealed class StateUpgrader5MegaChest : IStateUpgrader
{
    public int TargetStateId => 5;

    public void UpgradeState()
    {
    }
}
