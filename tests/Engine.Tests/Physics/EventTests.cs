/*
 * Tests which trigger and contact events reach the components of an object, and when. A small
 * listener, Ear, notes what it hears and can then run a reaction that switches its object off or
 * throws. Tests attach one or more of them, move bodies by setting velocities, and compare the
 * notes after running the world. Failing listeners are checked through the log, which TakeLog also
 * empties, so each call shows only what came since the last.
 */
using Brakmoor.Engine.Physics;

namespace Brakmoor.Engine.Tests.Physics;

public sealed class EventTests : PhysicsTest
{
    [Fact]
    public void A_trigger_reports_one_entry_and_one_exit_to_both_and_nothing_while_the_visitor_sleeps()
    {
        // The zone reaches from -2 to 2. At 5 m/s the visitor is at its centre after one second
        // and clear of it after another.
        var zone = AddBox(default, 4, isTrigger: true).SceneObject.AddComponent<Ear>();
        var visitor = AddBody(new(0, 0, -5));
        var ear = visitor.SceneObject.AddComponent<Ear>();
        visitor.Velocity = new(0, 0, 5);
        World.Run(1);
        visitor.Velocity = Vector3.Zero;
        World.Run(2);
        Assert.True(visitor.IsSleeping);
        // Falling asleep inside must count neither as an exit nor as a new entry.
        Assert.Equal(["enter"], zone.Heard);
        Assert.Same(visitor, zone.Other?.Body);

        visitor.Velocity = new(0, 0, 5);
        World.Run(1);
        Assert.Equal(["enter", "exit"], zone.Heard);
        Assert.Equal(zone.Heard, ear.Heard);
    }

    [Fact]
    public void An_object_disabled_inside_a_trigger_reports_no_exit_and_enters_again_when_enabled()
    {
        var zone = AddBox(default, 4, isTrigger: true).SceneObject.AddComponent<Ear>();
        var visitor = AddBody(default).SceneObject;
        World.Run(0.1f);
        visitor.IsActive = false;
        World.Run(0.1f);
        visitor.IsActive = true;
        World.Run(0.1f);
        visitor.Destroy();
        World.Run(0.1f);

        // Neither switching off nor destroying gives an exit, so a listener cannot rely on entries
        // and exits coming in pairs.
        Assert.Equal(["enter", "enter"], zone.Heard);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_prop_that_switches_itself_off_hears_only_the_first_of_a_bodys_colliders(bool isTrigger)
    {
        var prop = AddBox(new(0, 0, 5), 4, isTrigger).SceneObject;
        // The reaction runs in the middle of event delivery, so the prop is already off when the
        // second collider's event would be due.
        var ear = prop.AddComponent(new Ear { Reaction = () => prop.IsActive = false });
        var body = AddBody(default);
        // Beside the body's own box and level with it along z, so both reach the prop in the same
        // step.
        body.SceneObject.AddComponent(new BoxCollider { Centre = Vector3.UnitX });
        body.Velocity = new(0, 0, 10);
        World.Run(1);

        Assert.Single(ear.Heard);
    }

    [Fact]
    public void A_contact_is_reported_when_it_begins_even_to_those_after_a_listener_that_fails()
    {
        var ground = AddGround();
        var body = AddBody(new(0, 1, 0), falls: true);
        // Added before the other ear, so its exception comes first and must not stop the delivery.
        body.SceneObject.AddComponent(new Ear { Reaction = () => throw new InvalidOperationException("Deaf.") });
        var ear = body.SceneObject.AddComponent<Ear>();
        World.Run(3);
        // Sliding along the ground continues the same contact and must not report it again.
        body.Velocity = Vector3.UnitX;
        World.Run(1);
        Assert.Equal(["contact from below"], ear.Heard);
        Assert.Same(ground, ear.Other);
        Assert.Single(TakeLog());

        body.Velocity = new(0, 3, 0);
        World.Run(1);
        // The hop ends the contact, and landing begins a second one. The first ear throws again,
        // but that adds no further log line.
        Assert.Equal((2, 0), (ear.Heard.Count, TakeLog().Length));
    }

    [Fact]
    public void A_listener_that_always_throws_is_logged_once_for_triggers_and_once_for_contacts()
    {
        AddGround();
        // The underside is at 1.5 m. The resting body's top is at 1, and a hop at 5 m/s lifts it
        // by about 1.27, so each hop enters and leaves the trigger.
        AddBox(new(0, 2.5f, 0), 2, isTrigger: true);
        var body = AddBody(new(0, 0.5f, 0), falls: true);
        var ear = body.SceneObject.AddComponent(new Ear { Reaction = () => throw new InvalidOperationException("deaf") });

        for (int hop = 0; hop < 2; hop++)
        {
            body.Velocity = new(0, 5, 0);
            World.Run(1.5f);
        }

        // Two exits show that the listener is still called after it has thrown; it is the log that
        // falls silent.
        Assert.Equal(2, ear.Heard.Count(what => what == "exit"));
        Assert.Equal(["OnContact failed: deaf", "OnTrigger failed: deaf"], TakeLog().Select(record => record.Message).Order());
    }

    [Fact]
    public void Steps_with_contacts_and_triggers_allocate_nothing()
    {
        AddGround();
        AddBox(new(0, 2.5f, 0), 2, isTrigger: true);
        var body = AddBody(new(0, 0.5f, 0), falls: true);
        // Until the solver has filled its pools.
        for (int hop = 0; hop < 9; hop++)
            Hop();

        // Each hop ends at rest on the ground as it began, so the measured one repeats what the
        // earlier ones did.
        Assert.Equal(0, Allocations.Of(Hop));

        void Hop()
        {
            body.Velocity = new(0, 5, 0);
            World.Run(1.5f);
        }
    }

    private sealed class Ear : Component, ITriggerListener, IContactListener
    {
        public List<string> Heard { get; } = [];
        public Collider? Other { get; private set; }
        public Action? Reaction { get; init; }

        public void OnTriggerEnter(Collider other) => Hear("enter", other);

        public void OnTriggerExit(Collider other) => Hear("exit", other);

        /// <summary>
        /// The normal points from the other collider towards this one, so ground below gives a Y
        /// near 1.
        /// </summary>
        public void OnContact(Contact contact) => Hear(contact.Normal.Y > 0.9f ? "contact from below" : "contact", contact.Other);

        private void Hear(string what, Collider other)
        {
            // Noted before the reaction runs, so an event counts even when the reaction throws.
            Heard.Add(what);
            Other = other;
            Reaction?.Invoke();
        }
    }
}
