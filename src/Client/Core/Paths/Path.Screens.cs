/*
 * Names the templates of screens, widgets and debug panels, and the league resources. Fixed ones
 * are constants, while those that vary by id, key or widget class are put together by methods that
 * neither load nor check anything.
 */
namespace QV.Common;

// Screens and widgets.
public static partial class Path
{
    public const string LoadingScreen = "Prefabs/UI/Loading/LoadingScreen";
    public const string GameUI = $"{GamePrefabsPath}/GameUI";
    public const string MenuUI = "Prefabs/Menu/MenuUI";
    public const string MatchmakingUI = "Prefabs/UI/Matchmaking/MatchmakerUI";
    public const string SoftTutorial = "Prefabs/UI/Tutorial/SoftTutorial";
    /// <summary>
    /// A bare name without a folder, unlike the paths around it.
    /// </summary>
    public const string StartGameTimerWidgetName = "TimerWidget";
    public const string DivisionWidget = "Leagues/DivisionWidget";
    public const string LeagueRewardItem = "Leagues/Info/RewardItem";

    public const string DebugPanel = "Prefabs/UI/Debug/DebugInformationPanel";
    public const string PhotonLag = "Prefabs/UI/Debug/PhotonLagSimulation";
    public const string DebugFlagIndicator = "Prefabs/UI/Debug/Indicator";
    public const string LogConsole = "Prefabs/UI/Debug/LogConsole";

    /// <summary>A localization key.</summary>
    public const string NotEnoughEnerhyWarning = "Menu/UI/PurchaseItem/NotEnoughEnergyToEquip";

    /// <summary>
    /// A tuple can't be a constant, so this pair is a read-only field instead.
    /// </summary>
    public static readonly (string Empty, string Locked) HangarCards = ("Prefabs/HangarCards/Empty", "Prefabs/HangarCards/Locked");

    public static string ItemSelectWidgetButton(string buttonKey) => $"Prefabs/UI/ItemSelectWidget/LabeledButton/{buttonKey}";

    /// <summary>All stats share one card.</summary>
    public static string StatDisplayCard(string statKey) => "Prefabs/UI/Menu/StatDisplay/FloatStatDisplay";

    public static string DivisionThemeOverride(string divisionId) => $"Leagues/Division/Themes/{divisionId}";

    /// <summary>All divisions share one template.</summary>
    public static string LeagueNumber(string divisionId, int number) => "Leagues/Number";

    /// <summary>
    /// League ids share the folder "Leagues" with fixed names such as "DivisionWidget" and
    /// "Number", so an id equal to one of those would lead to the same path.
    /// </summary>
    public static string LeagueSetupData(string leagueId) => $"Leagues/{leagueId}";

    public static string GetItemsListDescriptionContent(string type) => $"Prefabs/UI/ItemsListWindow/Descriptions/{type}";

    /// <summary>
    /// The last part is the name in the class's WorkshopWidgetTemplateName attribute or, if that is
    /// missing or empty, the class name itself. Renaming a widget class without the attribute
    /// therefore changes its path.
    /// </summary>
    public static string GetWorkshopWidgetPath(Type widgetType) => $"Prefabs/UI/Workshop/SlotWidgets/{widgetType.GetTemplateName()}";

    public static string GetWorkshopUnlockInfoPath(string slotId) => $"Prefabs/UI/Workshop/UnlockableSlots/{slotId}";
}
