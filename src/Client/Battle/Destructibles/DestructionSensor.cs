namespace Brakmoor.Client.Battle.Destructibles;

/// <summary>Breaks the nearest <see cref="DestructableObject"/> on its own object or above it.</summary>
public abstract class DestructionSensor : Component
{
    protected void DestructionDetected(DestructionData data) => SceneObject.GetAbove<DestructableObject>()?.StartDestruction(data);
}
