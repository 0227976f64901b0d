namespace Brakmoor.Client.Ui.Battle;

/// <summary>Answers a tap in the middle of the screen.</summary>
public interface ISupportCenterClick
{
    void HandleCenterClick();
}
