/*
 * Holds an effect's timing and target and passes each update to the subclass; ElapsedTime is never
 * advanced here, so whoever drives the effect must do that.
 */
namespace Gameplay.PassiveAbilities;

/// <summary>The base of timed effects.</summary>
public abstract class PassiveTimedEffect(float duration, string targetVehicle) : IUpdatableEffect
{
    public float ElapsedTime { get; set; }
    public float Duration { get; set; } = duration;
    public string TargetVehicle { get; set; } = targetVehicle;

    public virtual void OnAdded() { }

    public void Update(float deltaTime) => OnUpdated(deltaTime);

    public virtual void OnRemoved() { }

    protected abstract void OnUpdated(float deltaTime);
}
