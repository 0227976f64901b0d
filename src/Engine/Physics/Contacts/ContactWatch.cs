using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Brakmoor.Engine.Physics;

/// <summary>Filters every contact before the solver uses it: smooths it, levels it, and records new ones for their listeners.</summary>
internal sealed class ContactWatch : INarrowPhaseFilter
{
    /// <summary>For how many steps two colliders may separate without their next contact counting as new.</summary>
    private const int Patience = 2;

    /// <summary>The max upward component of a normal for which a contact counts as sideways.</summary>
    private const float Sideways = 0.5f;

    // Without it a body that slides over a mesh catches on the inner edges.
    private readonly TriangleEdgeCollisionFilter _edges = new();
    private readonly Dictionary<(Collider First, Collider Second), int> _lastTouched = [];
    private readonly List<(Collider Collider, Contact Contact)> _begun = [];
    private int _step;

    public bool Filter(
        RigidBodyShape shapeA, RigidBodyShape shapeB, ref JVector pointA, ref JVector pointB, ref JVector normal, ref float penetration)
    {
        if (!_edges.Filter(shapeA, shapeB, ref pointA, ref pointB, ref normal, ref penetration))
            return false;

        Collider first = Collider.Of(shapeA), second = Collider.Of(shapeB);
        Note(first, new Contact(second, pointA.ToEngine(), -normal.ToEngine()));
        if (MathF.Abs(normal.Y) <= Sideways && CrashHeight(first.JoinedBody, second.JoinedBody) is { } height)
        {
            float shift = MathX.Clamp(height - pointA.Y, -1, 1);
            pointA.Y += shift;
            pointB.Y += shift;
        }
        return true;
    }

    public void Forget(Collider collider)
    {
        foreach (var (pair, _) in _lastTouched)
            if (pair.First == collider || pair.Second == collider)
                _lastTouched.Remove(pair);
    }

    public void Report()
    {
        foreach (var (pair, step) in _lastTouched)
        {
            if (pair.First.IsAtRest && pair.Second.IsAtRest)
                _lastTouched[pair] = _step;
            else if (_step - step > Patience)
                _lastTouched.Remove(pair);
        }
        _step++;

        foreach (var (collider, contact) in _begun)
        {
            if (!collider.IsRunning || !contact.Other.IsRunning)
                continue;

            Tell(collider, contact);
            Tell(contact.Other, new Contact(collider, contact.Point, -contact.Normal));
        }
        _begun.Clear();
    }

    private void Note(Collider collider, Contact contact)
    {
        var pair = _lastTouched.ContainsKey((contact.Other, collider)) ? (contact.Other, collider) : (collider, contact.Other);
        if (!_lastTouched.ContainsKey(pair))
            _begun.Add((collider, contact));
        _lastTouched[pair] = _step;
    }

    private static void Tell(Collider collider, Contact contact) =>
        ColliderEvents.Tell<IContactListener, Contact>(collider, contact, static (listener, contact) => listener.OnContact(contact));

    private static float? CrashHeight(RigidBody? first, RigidBody? second)
    {
        float? one = LevelOf(first), other = LevelOf(second);
        return (one + other) / 2 ?? one ?? other;
    }

    private static float? LevelOf(RigidBody? body) => body is { LevelsCrashes: true } ? body.Raw!.Position.Y : null;
}
