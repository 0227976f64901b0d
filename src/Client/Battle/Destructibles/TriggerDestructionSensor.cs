namespace Brakmoor.Client.Battle.Destructibles;

/// <summary>Breaks its prop when a collider on one of the given layers enters its trigger.</summary>
public sealed class TriggerDestructionSensor : DestructionSensor, ITriggerListener
{
    public int Layers { get; init; } = LayerMask.All;

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        if ((Layers & LayerMask.Of(other.SceneObject.Layer)) != 0)
            DestructionDetected(new DestructionData(other.Body));
    }
}
