namespace Brakmoor.Engine.Physics;

/// <summary>
/// A component that is told, after a physics step, when a trigger and a rigid body's collider begin and end to overlap. It
/// stands on the object of either collider or of its body. What is destroyed or switched off inside a trigger never leaves it.
/// </summary>
public interface ITriggerListener
{
    void OnTriggerEnter(Collider other);

    void OnTriggerExit(Collider other) { }
}

/// <summary>A component that is told, after a physics step, what has begun to touch a collider on its object or of its body.</summary>
public interface IContactListener
{
    void OnContact(Contact contact);
}

/// <summary>Where two colliders met. The normal points away from the other one.</summary>
public readonly record struct Contact(Collider Other, Vector3 Point, Vector3 Normal);
