/*
 * Compares the overlaps of this step with those already announced. Look collects the current ones
 * in _found after the solver has moved the bodies; Report then raises an exit for each visit in
 * _inside that was not found again, and an enter for each new one. Contact listeners run between
 * the two calls and may disable colliders, so _found can hold colliders that no longer run.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Brakmoor.Engine.Physics;

/// <summary>Finds out after each step which colliders of rigid bodies, asleep or not, have entered or left a trigger.</summary>
internal sealed class TriggerWatch(List<RigidBody> bodies)
{
    private readonly List<Collider> _triggers = [];
    private readonly List<Visit> _inside = [], _found = [];

    public void Add(Collider trigger) => _triggers.Add(trigger);

    /// <summary>A destroyed collider raises no exit event.</summary>
    public void Forget(Collider collider)
    {
        if (collider.IsTrigger)
            _triggers.Remove(collider);
        // Backwards, so that a removal does not shift entries still to be checked.
        for (int i = _inside.Count - 1; i >= 0; i--)
            if (_inside[i].Trigger == collider || _inside[i].Visitor == collider)
                _inside.RemoveAt(i);
    }

    public void Look()
    {
        _found.Clear();
        foreach (var body in bodies)
            foreach (var visitor in body.Colliders)
                if (!visitor.IsTrigger)
                    LookFor(visitor);
    }

    /// <summary>Exits are raised first. Listeners may disable colliders, which removes their overlaps from the list.</summary>
    public void Report()
    {
        // Searches from the start each time, because a listener may shorten _inside through
        // Forget.
        while (IndexOfEndedVisit() is >= 0 and var index)
        {
            var visit = _inside[index];
            _inside.RemoveAt(index);
            Tell(visit, static (listener, other) => listener.OnTriggerExit(other));
        }

        foreach (var visit in _found)
        {
            // Forget leaves _found alone, so colliders stopped since Look are skipped here.
            if (_inside.Contains(visit) || !visit.Trigger.IsRunning || !visit.Visitor.IsRunning)
                continue;

            // Added before the listeners run: if one disables a collider, Forget can still remove
            // this visit.
            _inside.Add(visit);
            Tell(visit, static (listener, other) => listener.OnTriggerEnter(other));
        }
    }

    private void LookFor(Collider visitor)
    {
        // Colliders of one body never visit each other; a static trigger has no body and passes.
        foreach (var trigger in _triggers)
            if (trigger.JoinedBody != visitor.JoinedBody && Overlap(trigger, visitor))
                _found.Add(new(trigger, visitor));
    }

    private int IndexOfEndedVisit()
    {
        for (int i = 0; i < _inside.Count; i++)
            if (!_found.Contains(_inside[i]))
                return i;
        return -1;
    }

    private static void Tell(Visit visit, Action<ITriggerListener, Collider> tell)
    {
        ColliderEvents.Tell(visit.Trigger, visit.Visitor, tell);
        ColliderEvents.Tell(visit.Visitor, visit.Trigger, tell);
    }

    private static bool Overlap(Collider trigger, Collider visitor)
    {
        // One overlapping pair of shapes is enough; the cheap box test spares most exact ones.
        foreach (var first in trigger.Shapes)
            foreach (var second in visitor.Shapes)
                if (!JBoundingBox.Disjoint(first.WorldBoundingBox, second.WorldBoundingBox) && Overlap(first, second))
                    return true;
        return false;
    }

    private static bool Overlap(RigidBodyShape first, RigidBodyShape second) => NarrowPhase.Overlap(
        first, second, first.RigidBody!.Orientation, second.RigidBody!.Orientation, first.RigidBody.Position, second.RigidBody.Position);

    /// <summary>
    /// Compared by value, so a visit found in this step equals the one stored earlier.
    /// </summary>
    private readonly record struct Visit(Collider Trigger, Collider Visitor);
}
