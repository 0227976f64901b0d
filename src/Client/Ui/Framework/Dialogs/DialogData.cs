namespace Brakmoor.Client.Ui.Framework;

/// <summary>How a dialog was answered. The back button gives <see cref="None"/>.</summary>
public enum DialogWindowResult { None = 0, Accept = 1, Decline = 2, Close = 3 }

/// <summary>Which buttons a dialog has; only <see cref="DeclineAcceptLayout"/> has two.</summary>
public enum DialogWindowButtonLayoutType { None = 0, AcceptLayout = 1, DeclineAcceptLayout = 2, GetMoreCurrency = 3 }

/// <summary>How an input box was answered. The back button gives <see cref="None"/>.</summary>
public enum InputBoxWindowResultCode { None = 0, Accept = 1, Decline = 2, Close = 3 }

/// <summary>The texts and buttons of a dialog. Empty texts take no space.</summary>
public readonly record struct DialogWindowSetupData
{
    public string? TitleLocalizationKey { get; init; }
    public string? MessageLocalizationKey { get; init; }
    public string? HintLocalizationKey { get; init; }
    public string? AcceptLocalizationKey { get; init; }
    public string? DeclineLocalizationKey { get; init; }

    /// <summary>The price on the accept button: the goods' icon and the amount.</summary>
    public (string Goods, int Amount)? AcceptPrice { get; init; }

    /// <summary>Shown verbatim instead of the localised message.</summary>
    public string? NoLocalizeMessageText { get; init; }

    public bool HideCloseButton { get; init; }
    public DialogWindowButtonLayoutType ButtonLayoutType { get; init; }
    public List<TopBarVisibleElementKey>? _OverrideTopBarElements { get; init; }
    public Colour? HeaderColor { get; init; }

    /// <summary>Accepting leaves, sells or destroys something, so Decline is the default button and the one that Enter presses.</summary>
    public bool IsRisky { get; init; }
}

/// <summary>A coloured line below the message, shown verbatim.</summary>
public readonly record struct DialogWindowColorDescriptionData(Colour HeaderColor, string? Description);

/// <summary>The initial text of an input box and its validation.</summary>
public readonly record struct InputBoxWindowSetupData(
    string? DefaultInput, string? ValidationFailedMessageLocalizationKey = null, Func<string, bool>? Validation = null)
{
    /// <summary>Makes room for a long text, such as an address.</summary>
    public bool IsWide { get; init; }
}

/// <summary>The answer of an input box; the text is empty unless it was accepted.</summary>
public readonly record struct InputBoxWindowResult(InputBoxWindowResultCode Code, string Input);
