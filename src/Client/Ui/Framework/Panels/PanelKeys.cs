namespace Brakmoor.Client.Ui.Framework;

/// <summary>For panels that have keys of their own.</summary>
public static class PanelKeys
{
    /// <summary>Not while it fades in or out, nor below a window.</summary>
    public static bool HearsKeys(this RegisteredPanel panel, UIWindowsService windows) =>
        panel.SceneObject.Need<CanvasGroup>().BlocksPointer && !windows.AnyWindow;
}
