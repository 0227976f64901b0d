using Brakmoor.Client.Ui.Menu;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>How a dialog was answered. The back button gives <see cref="None"/>.</summary>
public enum DialogWindowResult { None = 0, Accept = 1, Decline = 2, Close = 3 }

/// <summary>Which buttons a dialog has; only <see cref="DeclineAcceptLayout"/> has two.</summary>
public enum DialogWindowButtonLayoutType { None = 0, AcceptLayout = 1, DeclineAcceptLayout = 2, GetMoreCurrency = 3 }

/// <summary>How an input box was answered. The back button gives <see cref="None"/>.</summary>
public enum InputBoxWindowResultCode { None = 0, Accept = 1, Decline = 2, Close = 3 }

/// <summary>The words and the buttons of a dialog. A line without a text takes no room.</summary>
public readonly record struct DialogWindowSetupData
{
    public string? TitleLocalizationKey { get; init; }
    public string? MessageLocalizationKey { get; init; }
    public string? HintLocalizationKey { get; init; }
    public string? AcceptLocalizationKey { get; init; }
    public string? DeclineLocalizationKey { get; init; }

    /// <summary>Shown as it is, in the place of the message's key.</summary>
    public string? NoLocalizeMessageText { get; init; }

    public bool HideCloseButton { get; init; }
    public DialogWindowButtonLayoutType ButtonLayoutType { get; init; }
    public List<TopBarVisibleElementKey>? _OverrideTopBarElements { get; init; }
    public Colour? HeaderColor { get; init; }

    /// <summary>Accepting leaves, sells or destroys, so declining is the main answer and the one that Enter gives.</summary>
    public bool IsRisky { get; init; }
}

/// <summary>A line in a colour of its own below the message, shown as it is.</summary>
public readonly record struct DialogWindowColorDescriptionData(Colour HeaderColor, string? Description);

/// <summary>What stands in the field of an input box at first, and what it takes.</summary>
public readonly record struct InputBoxWindowSetupData(
    string? DefaultInput, string? ValidationFailedMessageLocalizationKey = null, Func<string, bool>? Validation = null);

/// <summary>The answer of an input box; the text is empty unless it was accepted.</summary>
public readonly record struct InputBoxWindowResult(InputBoxWindowResultCode Code, string Input);
