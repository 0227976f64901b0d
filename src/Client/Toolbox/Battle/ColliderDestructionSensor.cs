namespace Brakmoor.Client.Battle.Destructibles;

/// <summary>Breaks its prop when something collides with it.</summary>
public sealed class ColliderDestructionSensor : DestructionSensor, IContactListener
{
    void IContactListener.OnContact(Contact contact) => DestructionDetected(new DestructionData(contact.Other.Body));
}
