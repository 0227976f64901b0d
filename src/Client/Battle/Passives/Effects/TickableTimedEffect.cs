namespace Gameplay.PassiveAbilities;

/// <summary>A timed effect that acts at a fixed interval, at most once per update.</summary>
public abstract class TickableTimedEffect(float duration, float tickRate, string targetVehicle)
    : PassiveTimedEffect(duration, targetVehicle)
{
    private float _TickProgress;

    protected sealed override void OnUpdated(float deltaTime)
    {
        _TickProgress += deltaTime;
        if (_TickProgress <= tickRate)
            return;

        _TickProgress -= tickRate;
        OnTick();
    }

    protected abstract void OnTick();
}
