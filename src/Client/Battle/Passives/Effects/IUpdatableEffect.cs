namespace Gameplay.PassiveAbilities;

/// <summary>An effect on a vehicle that is updated every frame for a limited time, in seconds.</summary>
public interface IUpdatableEffect
{
    float ElapsedTime { get; set; }
    float Duration { get; set; }
    string TargetVehicle { get; set; }

    void OnAdded();

    void Update(float deltaTime);

    void OnRemoved();
}
