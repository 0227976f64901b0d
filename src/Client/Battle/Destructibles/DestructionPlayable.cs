namespace Brakmoor.Client.Battle.Destructibles;

/// <summary>Something that plays when a prop breaks.</summary>
public class DestructionPlayable : Component
{
    public virtual void Play(DestructionData data) { }
}
