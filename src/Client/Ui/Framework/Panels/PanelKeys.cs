namespace Brakmoor.Client.Ui.Framework;

/// <summary>Helps panels that have keyboard shortcuts.</summary>
public static class PanelKeys
{
    /// <summary>Returns false while the panel is fading or a window is open.</summary>
    public static bool AcceptsKeys(this RegisteredPanel panel, UIWindowsService windows) =>
        panel.SceneObject.Require<CanvasGroup>().BlocksPointer && !windows.AnyWindow;
}
