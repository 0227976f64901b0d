using S;

namespace Brakmoor.Client.Signals;

/// <summary>The attempt to sign in with the platform's account is over.</summary>
public readonly record struct SocialLoginFinishedSignal(string Result, int DurationMs)
{
    public const string Success = "success";
    public const string Fail = "fail";
    public const string Unavailable = "unavailable";
}

/// <summary>The player has a new name.</summary>
public readonly record struct UserNameChangedSignal(string NewName);

/// <summary>A promo code has been accepted.</summary>
public readonly record struct PromocodeActivatedSignal;

/// <summary>A promo code could not be redeemed.</summary>
/// <param name="Reason">Null if the server does not answer.</param>
public readonly record struct PromocodeFailedSignal(PromoCodeResponseCode? Reason);

/// <summary>The player has been exposed to an experiment's variant for the first time in this run.</summary>
public readonly record struct ExperimentExposedSignal(string ExperimentId, string Variant);

/// <summary>The player has been assigned to the experimental or the control group.</summary>
public readonly record struct ABGroupSetSignal(bool ExperimentalGroup);

/// <summary>A notification was delivered while the game was closed, and may have launched it.</summary>
public readonly record struct PushNotificationStatusUpdateSignal(DateTime FireTime, string Id, bool Opened, DateTime ClickTime);

/// <summary>The notification permission dialog: fired with null when it opens, then with the player's choice.</summary>
public readonly record struct PushPermissionDialogSignal(bool? Granted);
