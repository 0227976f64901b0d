using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu.Widgets;

/// <summary>What the next upgrade of an item is.</summary>
public enum UpgradeButtonStateName { LevelUp = 0, TierUp = 1, MaxLvlAndTier = 2 }

/// <summary>The upgrade button's look in one state.</summary>
/// <param name="ButtonColor">Null keeps the colour that the screen gives it.</param>
/// <param name="ButtonActive">False if there is nothing left to click for.</param>
public sealed record UpgradeButtonContainerWidgetState(string Text, string Icon, Role? ButtonColor = null, bool ButtonActive = true)
{
    public static UpgradeButtonContainerWidgetState Of(UpgradeButtonStateName name) => name switch
    {
        UpgradeButtonStateName.LevelUp => new("Menu/UI/Upgrade/LevelUp", "upgrade"),
        UpgradeButtonStateName.TierUp => new("Menu/UI/Upgrade/TierUp", "star", ButtonColor: Role.Done),
        _ => new("Menu/UI/Upgrade/MaxLvlAndTier", "check", ButtonActive: false),
    };
}
