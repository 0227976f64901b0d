/*
 * Exercises the scene helpers and small scene components: clearing children, layers, searches by
 * name, path geometry, teleporting, colour animation, linked transforms, camera planes, image
 * encoding and the host name test. Pure helpers are called directly and checked against numbers
 * worked out by hand. Components are put in the world first, and frames must run before their
 * effect can be read.
 */
using Brakmoor.Client.Toolbox;
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Navigation;
using MorvelLib.Utils;
using SkiaSharp;

namespace Brakmoor.Client.Tests.Core;

public sealed class SceneHelperTests : GameTest
{
    [Fact]
    public void Clearing_reaches_every_child_even_if_each_is_taken_away()
    {
        var list = World.Add(new SceneObject { Children = [new SceneObject(), new SceneObject(), new SceneObject()] });

        // The callback detaches each child, so the list shrinks while it is being cleared; walking
        // it by a rising index would skip some.
        Utils.ClearChildren(list, child => child.SetParent(null));

        Assert.Empty(list.Children);
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 2)]
    public void Children_are_destroyed_now_or_at_the_end_of_the_frame(bool immediate, int leftMeanwhile)
    {
        var list = World.Add(new SceneObject { Children = [new SceneObject(), new SceneObject()] });

        Utils.ClearChildren(list, immediate);
        // Without immediate the two children stay in the list until the frame ends, so code in the
        // same frame still sees them.
        Assert.Equal(leftMeanwhile, list.Children.Count);

        Step();
        Assert.Empty(list.Children);
    }

    [Fact]
    public void A_named_layer_reaches_everything_below_an_object_even_if_it_is_inactive()
    {
        var wheel = new SceneObject();
        var wreck = World.Add(new SceneObject { Children = [new SceneObject { IsActive = false, Children = [wheel] }] });

        wreck.ChangeLayersRecursively("Corpse");

        Assert.Equal((Layers.Corpse, Layers.Corpse), (wreck.Layer, wheel.Layer));
    }

    [Fact]
    public void FindInChildren_searches_depth_first_and_skips_the_object_itself()
    {
        var deep = new SceneObject("Gun");
        var root = new SceneObject("Gun") { Children = [new SceneObject("Tower") { Children = [deep] }, new SceneObject("Gun")] };

        // The Gun inside Tower wins over the later direct child, since Tower's branch is searched
        // to its end first.
        Assert.Same(deep, root.FindInChildren("Gun"));
    }

    /// <summary>
    /// The legs are 0, 5 and 12 long, 17 in all. Distance 10 uses up the 5 and goes 5 into the last
    /// leg, giving (3, 4, 5); -1 and 99 are held to the ends.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 0, 0)]
    [InlineData(10, 3, 4, 5)]
    [InlineData(99, 3, 4, 12)]
    public void A_path_is_measured_along_its_corners(float distance, float x, float y, float z)
    {
        // The doubled first corner makes a leg of length zero, which must not upset the division
        // along a leg.
        var path = new NavPath { Corners = { Vector3.Zero, Vector3.Zero, new Vector3(3, 4, 0), new Vector3(3, 4, 12) } };
        // A path that is not yet complete has the length -1, though its corners are already there.
        Assert.Equal(-1, Utils.GetLength(path));

        typeof(NavPath).GetProperty(nameof(NavPath.Status))!.SetValue(path, PathStatus.Complete);

        Assert.Equal(17, Utils.GetLength(path));
        Assert.Near(new Vector3(x, y, z), Utils.TraceDistance(path, distance));
    }

    [Theory]
    [InlineData(0.5f, 0.5f, true)]
    [InlineData(0, 0.5f, false)]
    [InlineData(1.5f, 0.5f, false)]
    [InlineData(0.5f, 1.5f, false)]
    public void Points_inside_and_outside_a_polygon_are_told_apart(float x, float y, bool isInside) =>
        Assert.Equal(isInside, Utils.CheckPositionInBounds(new Vector2(x, y), [new(0, 0), new(1, 0), new(1, 1), new(0, 1)]));

    /// <summary>
    /// The object stands at the origin and the circle of radius 2 around Z = 10, so 0 degrees is
    /// the nearest point, Z = 10 - 2 = 8. A quarter turn leads to X = -2 clockwise and X = 2 the
    /// other way.
    /// </summary>
    [Theory]
    [InlineData(0, true, 0, 8)]
    [InlineData(90, true, -2, 10)]
    [InlineData(90, false, 2, 10)]
    public void A_place_is_found_on_a_circle_around_a_target(float degrees, bool clockWise, float x, float z) => Assert.Near(
        new Vector3(x, 0, z), new SceneObject().Transform.GetNearestPositionAroundTarget(new Vector3(0, 0, 10), 2, degrees, clockWise));

    [Fact]
    public void A_teleported_body_stays_where_it_was_put()
    {
        // Gravity is off, so any movement in the three frames after the teleport would come from
        // an old pose of the body.
        var body = World.Add(new RigidBody { UseGravity = false });
        Step();

        body.Transform.TeleportTo(new Vector3(5, 6, 7), Quaternion.Identity);
        Step(3);

        Assert.Near(new Vector3(5, 6, 7), body.Position);
    }

    [Fact]
    public void An_animated_colour_reaches_only_the_material_of_its_own_object()
    {
        var shared = new Material();
        var (proxy, renderer) = (new ColorAnimationProxy(), new MeshRenderer(new Mesh(new MeshData()), shared));
        World.Add(new SceneObject { Components = [proxy, renderer] });

        proxy.AnimatedColor = new Colour(0x123456);
        Step();

        Assert.Equal(proxy.AnimatedColor, renderer.Material.GetColour(MaterialProperty.Colour));
        // The colour must go to the renderer's own material; written to the shared one, it would
        // tint other objects too.
        Assert.False(shared.Has(MaterialProperty.Colour));
    }

    [Fact]
    public void A_link_keeps_its_offset_while_its_target_spins_and_stays_when_that_is_gone()
    {
        var target = World.Add(new SimpleRotateTransform { Speed = new Vector3(0, 0, 90) });
        var link = World.Add(new LinkTransform { Offset = new Vector3(0, 2, 0), IsInheritRotation = true, Target = target.Transform });

        target.Transform.Position = Vector3.UnitX;
        World.Run(1);
        target.Destroy();
        Step(2);

        // The offset is added unturned: (1, 0, 0) + (0, 2, 0), although the link does inherit the
        // rotation.
        Assert.Near(new Vector3(1, 2, 0), link.Transform.Position);
        // 91.8 degrees is 1.02 s at 90 degrees per second, so the link follows slightly beyond the
        // one-second run and then keeps its last angle.
        Assert.Equal(91.8, link.Transform.EulerAngles.Z, 0.01);
    }

    [Fact]
    public void A_plane_covers_the_view_of_its_camera_and_complains_without_one()
    {
        World.Application.Resize(2000, 1000);
        var plane = World.Add(new Camera()).SceneObject.AddChild(new CameraSizedPlane());
        plane.Transform.LocalPosition = new Vector3(0, 0, 10);
        var stray = World.Add(new CameraSizedPlane());

        Step(2);

        // At distance 10 the view is 2 * 10 * tan(30°) = 11.547 high, and the 2000 by 1000 window
        // makes it twice as wide.
        Assert.Near(new Vector3(23.094f, 11.547f, 1), plane.Transform.LocalScale);
        Assert.False(stray.IsEnabled);
        // Two frames yield a single error, because the stray plane disables itself.
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void A_render_target_is_encoded_at_its_size()
    {
        using var target = new RenderTarget(5, 3);

        var jpeg = SKBitmap.DecodeBounds(Utils.EncodeToJPG(target));
        byte[] targa = Utils.EncodeToTGA(target);

        Assert.Equal((5, 3), (jpeg.Width, jpeg.Height));
        // A TGA file has an 18-byte header with the width at byte 12 and the height at byte 14,
        // then 4 bytes per pixel here: 18 + 60 = 78.
        Assert.Equal((5, 3, 18 + 5 * 3 * 4), (targa[12], targa[14], targa.Length));
    }

    [Fact]
    public void A_host_name_is_tested_beside_the_frames_and_answered_once()
    {
        List<bool> answers = [];

        DnsResolverTest.TestHost("127.0.0.1", answers.Add);
        // The answer arrives only while frames run, so the wait itself steps the world, for 30 s
        // at most.
        SpinWait.SpinUntil(() =>
        {
            Step();
            return answers.Count > 0;
        }, TimeSpan.FromSeconds(30));
        // One more frame would bring out a second answer.
        Step();

        Assert.Equal([true], answers);
    }
}
