namespace Brakmoor.Engine.Physics;

/// <summary>
/// A component that is notified, after a physics step, when a trigger and a rigid body's collider start or stop overlapping. It
/// is on the object of either collider or of its body. A collider destroyed or disabled inside a trigger raises no exit.
/// </summary>
public interface ITriggerListener
{
    void OnTriggerEnter(Collider other);

    void OnTriggerExit(Collider other) { }
}

/// <summary>A component that is notified, after a physics step, of new contacts of a collider on its object or of its body.</summary>
public interface IContactListener
{
    void OnContact(Contact contact);
}

/// <summary>The contact point of two colliders. The normal points away from the other one.</summary>
public readonly record struct Contact(Collider Other, Vector3 Point, Vector3 Normal);
