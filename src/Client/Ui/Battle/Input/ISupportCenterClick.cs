namespace Brakmoor.Client.Ui.Battle;

/// <summary>Handles a tap in the centre of the screen.</summary>
public interface ISupportCenterClick
{
    void HandleCenterClick();
}
