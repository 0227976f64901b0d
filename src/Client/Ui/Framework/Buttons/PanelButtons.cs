namespace Brakmoor.Client.Ui.Framework;

/// <summary>Opens a panel, from which the back button returns.</summary>
public sealed class ChangePanelButton(string key = "", string icon = "") : SignalButton<RequestChangePanelSignal>(key, icon)
{
    public required string PanelName { get; init; }

    protected override RequestChangePanelSignal CreateSignal() => new(PanelName);
}

/// <summary>The back button on the screen.</summary>
public sealed class PreviousPanelButton(string key = "", string icon = "") : SignalButton<BackButtonPressedSignal>(key, icon);
