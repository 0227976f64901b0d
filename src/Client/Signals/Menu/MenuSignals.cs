using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;

namespace Brakmoor.Client.Signals;

/// <summary>Requests a toast in the menu.</summary>
public readonly record struct EnqueueNotificationSignal(MenuNotificationDescriptor Descriptor);

/// <summary>The menu is ready to show toasts.</summary>
public readonly record struct NotificationsManagerCreatedSignal(MenuNotificationsManager MenuNotificationsManager);

/// <summary>The player has chosen an open game mode on the map.</summary>
public readonly record struct BattleModeSelectedSignal(
    string ModeId, string PanelContentPath, Colour PanelTint, SetupDataContainer SetupData);

/// <summary>Asks the map to glide to a marker.</summary>
public readonly record struct MapCameraSetPositionSignal(Vector2 Position);

/// <summary>The window that asks for a rating has closed, with 1 to 5 stars selected.</summary>
public readonly record struct RateUpWindowCloseSignal(RateWindow.Outcome Outcome, int StarsGiven);

/// <summary>The player is opening a chest; other notifications wait until it ends.</summary>
public readonly record struct ChestOpenStartSignal;

/// <summary>The opening of a chest is over, or was refused.</summary>
public readonly record struct ChestOpenEndSignal;

/// <summary>The daily reward has come into view, or left it.</summary>
public readonly record struct DailyRewardIsVisibleSignal(bool Visible);

/// <summary>The window that announces a new season has opened.</summary>
public readonly record struct BPSeasonStartWindowOpenedSignal(BPSeasonStartWindow Window);

/// <summary>The challenges are shown.</summary>
public readonly record struct BattlePassChallengesTabOpenedSignal;

/// <summary>A challenge has come into view, or left it. A locked one has no id.</summary>
public readonly record struct BattlePassChallengeVisibleSignal(bool Visible, string? ChallengeId);

/// <summary>A reward of the battle pass is in view.</summary>
public readonly record struct BattlePassRewardWidgetVisibleSignal(string RewardId);

/// <summary>The player wants to see what the premium pass offers.</summary>
public readonly record struct BuyBattlePassButtonPressedSignal;
