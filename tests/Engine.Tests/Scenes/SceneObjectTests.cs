/*
 * Checks the life of object trees: when their components are created, enabled, disabled and
 * destroyed, and how places, activity and searches follow the tree. A tree does nothing until
 * World.Add; DestroyNow acts at once, Destroy at the end of the frame. Several tests change the
 * tree from within a probe's callback, since that is when a walk over children can skip one or
 * meet it twice.
 */
namespace Brakmoor.Engine.Tests.Scenes;

public sealed class SceneObjectTests : WorldTest
{
    private readonly List<string> _calls = [];

    [Fact]
    public void A_tree_is_inert_until_it_is_added_and_then_created_whole_before_it_is_enabled()
    {
        var hidden = new SceneObject { IsActive = false, Components = [new Probe(_calls, "hidden")] };
        var root = new SceneObject { Components = [new Probe(_calls, "root")], Children = [new Probe(_calls, "child"), hidden] };
        Assert.Empty(_calls);

        World.Add(root);
        hidden.IsActive = true;
        // Creation runs through the active tree before anything is enabled. The hidden object is
        // left out of both and catches up when it is first activated.
        Assert.Equal(["root created", "child created", "root enabled", "child enabled", "hidden created", "hidden enabled"], _calls);
    }

    [Fact]
    public void An_object_below_an_inactive_parent_is_inactive_but_keeps_its_own_state()
    {
        var shelf = World.Add(new SceneObject { IsActive = false });
        var item = World.Add(new Probe(_calls, "item")).SceneObject;
        _calls.Clear();

        shelf.AddChild(item);
        Assert.True(item is { IsActive: true, IsActiveInHierarchy: false });
        item.SetParent(null);
        // Moving below the inactive shelf disables the item, and moving out to the roots enables
        // it again, though its own IsActive stays true throughout.
        Assert.Equal(["item disabled", "item enabled"], _calls);
        Assert.Contains(item, World.Roots);
    }

    /// <summary>
    /// The moment names the callback in which the child is moved from its parent to the shelf. Its
    /// state has to match the shelf afterwards: running on an active one, stopped on an inactive
    /// one, even if the parent's walk no longer reaches it.
    /// </summary>
    [Theory, InlineData("created", true), InlineData("enabled", true), InlineData("disabled", false)]
    public void A_child_that_is_moved_away_while_its_parent_is_switched_is_switched_too(string moment, bool isShelfActive)
    {
        var shelf = World.Add(new SceneObject { IsActive = isShelfActive });
        var child = new Probe();
        var mover = new Probe((_, callback) =>
        {
            if (callback == moment)
                shelf.AddChild(child);
        });

        // Adding the object sets off "created" and "enabled", and switching it off afterwards sets
        // off "disabled", so this one line passes through each of the three moments.
        World.Add(new SceneObject { Components = [mover], Children = [child] }).IsActive = false;

        Assert.Equal(isShelfActive, child.IsRunning);
    }

    [Fact]
    public void What_is_put_on_an_object_while_it_is_destroyed_goes_with_it()
    {
        var root = World.Add(new SceneObject());
        var (lateChild, lateComponent) = (World.Add(new Probe()), new Probe());
        // The probe sits on a child, so its callback comes while the destruction of the root is
        // already under way. What is attached to the root then must not outlive it.
        root.AddChild(new Probe((_, callback) =>
        {
            if (callback != "destroyed")
                return;

            root.AddChild(lateChild);
            root.AddComponent(lateComponent);
        }));

        root.DestroyNow();

        Assert.False(lateChild.IsAlive() || lateComponent.IsAlive());
    }

    [Fact]
    public void A_destroyed_tree_stays_until_the_end_of_the_frame_and_is_absent_then()
    {
        var child = new Probe();
        var root = World.Add(new SceneObject { Children = [child] });
        root.Destroy();
        // The object is only marked so far and can still be found until the frame ends.
        Assert.Same(child, World.Find<Probe>());

        Step();
        // The C# objects still exist after destruction, so IsAlive has to be asked; a null check
        // would not tell.
        Assert.All(new object[] { root, child, child.Transform }, thing => Assert.False(thing.IsAlive()));
        Assert.Null(World.Find<Probe>());
    }

    [Fact]
    public void A_child_that_is_moved_out_as_its_parent_is_destroyed_survives()
    {
        var sound = new Probe();
        var rescuer = new Probe((_, callback) =>
        {
            // Moving the child out during the destruction of its parent takes it off the tree in
            // time. Its local position is zero, so keeping its world place leaves it at the
            // parent's (1, 1, 1).
            if (callback == "destroyed")
                sound.SceneObject.SetParent(null, keepWorldPlace: true);
        });
        World.Add(new SceneObject { At = Vector3.One, Components = [rescuer], Children = [sound] }).DestroyNow();

        Assert.True(sound.IsRunning);
        Assert.Equal(Vector3.One, sound.Transform.Position);
    }

    [Fact]
    public void A_child_that_destroys_itself_when_created_does_not_affect_its_sibling()
    {
        // The first callback is "created", so the leaver is removed from the list of children
        // while the tree is still being created, and its sibling must not be skipped.
        var leaver = new Probe((probe, _) => probe.SceneObject.DestroyNow());
        World.Add(new SceneObject { Children = [leaver, new Probe(_calls, "sibling")] });
        Assert.Equal(["sibling created", "sibling enabled"], _calls);
    }

    [Fact]
    public void World_values_follow_the_parent_and_can_be_kept_when_it_changes()
    {
        var child = new SceneObject { At = Vector3.UnitZ };
        var parent = World.Add(new SceneObject { Children = [child] });
        Assert.Equal(Vector3.UnitZ, child.Transform.Position);

        // A quarter turn about the vertical axis takes the child's (0, 0, 1) to (1, 0, 0), and the
        // scale of 2 takes it on to (2, 0, 0).
        parent.Transform.EulerAngles = new Vector3(0, 90, 0);
        parent.Transform.LocalScale = new Vector3(2);
        AssertPlace();
        // The new parent has another position, turn and scale, so the child's local values must be
        // worked out anew for its world values to stay.
        World.Add(new SceneObject { At = new Vector3(5, 1, 0), Turned = new Vector3(10, 20, 30) }).AddChild(child, keepWorldPlace: true);
        AssertPlace();

        void AssertPlace()
        {
            Assert.Equal(0, Vector3.Distance(new Vector3(2, 0, 0), child.Transform.Position), 4);
            Assert.Equal(0, Vector3.Distance(Vector3.UnitX, child.Transform.Forward), 4);
            Assert.Equal(new Vector3(2), child.Transform.LossyScale);
        }
    }

    [Fact]
    public void A_position_that_is_not_a_number_is_refused_with_one_line()
    {
        var thing = World.Add(new SceneObject("Crate") { At = Vector3.One });
        thing.Transform.Position = new Vector3(float.NaN);
        thing.Transform.Position = new Vector3(float.PositiveInfinity);

        Assert.Equal(Vector3.One, thing.Transform.Position);
        // Both assignments are refused, but the object reports it only once, under its own name.
        Assert.Equal("Crate", Assert.Single(TakeLog()).Source);
    }

    [Fact]
    public void A_search_passes_over_inactive_children_unless_asked()
    {
        Probe hidden = new(), deep = new(), last = new();
        var off = new SceneObject("Off") { IsActive = false, Children = [hidden] };
        var root = new SceneObject { Children = [off, new SceneObject { Children = [deep] }, last] };

        Assert.Equal([deep, last], root.AllBelow<Probe>());
        // The inactive branch comes first among the children, so including it makes its probe the
        // first one found. The root was never added to a world, so searches work on inert trees
        // too.
        Assert.Same(hidden, root.GetBelow<Probe>(includeInactive: true));
    }
}
