namespace MorvelLib.UI;

/// <summary>What the <see cref="Gui"/> does to a screen.</summary>
public enum ScreenEvent : byte
{
    Show = 1,
    Hide = 2,
    ShowPreload = 3,
    HidePreload = 4,
    Close = 5,
}

/// <summary>A screen that is notified when it is shown, hidden or closed.</summary>
public interface IScreen
{
    void OnScreenEvent(ScreenEvent screenEvent);
}
