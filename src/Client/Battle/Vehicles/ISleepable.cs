namespace QV.Gameplay.Vehicle;

/// <summary>A part of a vehicle that does no work while the vehicle is only on display.</summary>
public interface ISleepable
{
    bool IsSleeping { get; }

    void Sleep();

    void WakeUp();
}
