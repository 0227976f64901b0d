namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Ties a visible wheel to its physics wheel, for the effects that it throws up.</summary>
public sealed class WheelVFXView : Component
{
    public bool BackWheel { get; private set; }
    public WheelController? WheelController { get; private set; }

    public void Setup(WheelController wheelController, bool backWheel) => (WheelController, BackWheel) = (wheelController, backWheel);
}
