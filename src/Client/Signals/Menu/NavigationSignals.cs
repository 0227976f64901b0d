using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Signals;

/// <summary>A scene's UI has started.</summary>
public readonly record struct UIManagerChangedSignal(string DefaultPanel);

/// <summary>Requests a panel. One that is written to the history can be left with the back button.</summary>
public readonly record struct RequestChangePanelSignal(string PanelName, SetupDataContainer SetupDataContainer, bool WriteToHistory = true)
{
    public RequestChangePanelSignal(string panelName, bool writeToHistory = true)
        : this(panelName, new SetupDataContainer(), writeToHistory) { }
}

/// <summary>A panel begins to fade in. If another is requested meanwhile, no completion signal follows.</summary>
public readonly record struct PanelTransitionStartedSignal(string Name);

/// <summary>One panel is hidden and the other fully shown.</summary>
public readonly record struct PanelSwitchedSignal(string OldPanel, string NewPanel);

/// <summary>A panel has become the current one.</summary>
public readonly record struct PanelTransitionCompleteSignal(string Name, CanvasGroup Panel);

/// <summary>A panel has switched to another tab.</summary>
public readonly record struct RegisteredPanelTabSwitchSignal(string PanelName);

/// <summary>The player wants to go back, by key or by button.</summary>
public readonly record struct BackButtonPressedSignal;

/// <summary>A window is set up and begins to fade in.</summary>
public readonly record struct WindowOpenedSignal(
    WindowDescriptor WindowDescriptor, List<TopBarVisibleElementKey>? WindowTopBarElementsVisibilityOverride, WindowBase Window);

/// <summary>A gate collects the windows that want to be shown at it.</summary>
public readonly record struct RegisterWindowGateRequestsSignal(UIWindowGate Gate);

/// <summary>A window has closed, or its request was withdrawn before it ever opened.</summary>
public readonly record struct WindowClosedSignal(string Id, string Name, Type WindowType, object? Result = null);

/// <summary>No window is open or waiting any more.</summary>
public readonly record struct AllWindowsClosedSignal;
