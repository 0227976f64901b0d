namespace MorvelLib.UI;

/// <summary>The screen stack. A screen's template is "Screens/" followed by the name of its class.</summary>
public interface IGui
{
    Component? TopDialog { get; }

    Component? TopScreen { get; }

    bool AnyVisibleDialog { get; }

    T? Show<T>() where T : Component;

    T? Show<T>(GuiScreenType type, bool preload = false) where T : Component;

    T? Get<T>() where T : Component;

    void Close<T>() where T : Component;

    void Close(SceneObject screen);

    void Hide<T>(bool preload = false) where T : Component;

    void Hide(SceneObject screen, bool preload = false);

    void GoBack();
}
