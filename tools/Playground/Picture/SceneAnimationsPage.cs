/*
 * Lines up small objects that each carry one animation component, with curves made for the moment
 * the page opens. Show reads the world's clock once and keeps it in an instance; Swing and End add
 * that start to their times, so the curves and the time limits agree. The helpers that need no
 * time are static and only put a mesh, lamp or particle system together with the component that
 * drives it.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Toolbox;
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Playground.Picture;

/// <summary>The toolbox's scene animations. They run on the time since the program started, so the curves are offset.</summary>
internal sealed class SceneAnimationsPage(float start)
{
    /// <summary>
    /// Length of the curves. Swing sets a key every two seconds, from 0 to 60, which makes 31 keys;
    /// the last falls on End and has the first value again. With a start of 5, Swing(0.6, 3) gives
    /// 0.6 at 5, 3 at 7 and 0.6 at 9.
    /// </summary>
    private const float Seconds = 60;

    private float End => start + Seconds;

    [Page("scene-animations", "Eight animations. W A S D turn the gun; Space fires it and spins the wheel.", Seconds = 1.3f)]
    private static void Show(World world)
    {
        // One reading of the clock serves all the curves, which keeps the animations in step with
        // each other.
        var page = new SceneAnimationsPage((float)world.Clock.Now);
        world.Add(Samples.Yard());
        world.Add(Orbit.Camera(new(0, 5, -13), new(0, 1.5f, 0), fieldOfView: 48));
        world.Add(At(-7.5f, Ball(0.6f, new PosAnim { PosYCurve = page.Swing(0.6f, 3) })));
        world.Add(At(-4.5f, Pulse(new(9, 2, 0.5f), new BottomOpenLightControl
        {
            PosCurve = page.Swing(0.4f, 2), IntCurve = page.Swing(0, 1), TimeLimit = page.End,
        })));
        world.Add(At(-1, page.Shield(), Pulse(new(0.5f, 4, 9), new BottomShieldLightControl
        {
            PosCurve = page.Swing(0.4f, 1), IntCurve = page.Swing(0, 1), TimeLimit = page.End,
        })));
        world.Add(At(2, Ball(0.5f, new EnableObj())));
        world.Add(At(4.5f, Gun()));
        world.Add(At(7.5f, Wheel()));
        // The two position curves swing and so need the offset; the rotation curve is constant and
        // reads the same at any time.
        world.Add(Part(builder => builder.Drum(Axis.Z, 0, 0, 0, 0.25f, 1.6f, endRadius: 0.05f))).AddComponent(new RocketMove
        {
            CurvePosX = page.Swing(-6, 6), CurvePosY = page.Swing(4, 5), CurveRotY = Curve.Constant(1.5f),
        });
    }

    private static SceneObject At(float x, params SceneObject[] children) => new() { At = new(x, 0, 0), Children = children };

    /// <summary>
    /// Raised by its radius, the ball starts out resting on the ground.
    /// </summary>
    private static SceneObject Ball(float radius, Component animation) =>
        new() { At = new(0, radius, 0), Components = [new MeshRenderer(Samples.Ball(radius)), animation] };

    /// <summary>
    /// The mesh renderer is returned as the scene object that carries it, by a conversion, so
    /// callers can place it or add components directly.
    /// </summary>
    private static SceneObject Part(Action<MeshBuilder> build)
    {
        var builder = new MeshBuilder { Surface = Surfaces.Main };
        build(builder);
        return new MeshRenderer(new Mesh(builder.Mesh), Samples.Paint());
    }

    private static SceneObject Gun()
    {
        var gun = Part(builder => builder.Pipe(Axis.Z, 0, 0, 0.6f, 0.25f, 0.18f, 1.8f));
        gun.Transform.SetPositionAndRotation(Vector3.UnitY, Quaternion.Euler(-25, 30, 0));
        var sparks = new ParticleSystem { Material = Material.Glowing(0.4f), Loops = true, Rate = 40, StartSpeed = 12, StartSize = 0.3f };
        // As a child of the gun, the particle system follows when the gun is turned.
        gun.AddChild(sparks);
        return gun.AddComponent(new FireClick { Gun = gun.Transform, Particles = sparks, RotPower = 60, UnRotPower = -60 });
    }

    private static SceneObject Wheel()
    {
        var wheel = Part(builder => builder.Drum(Axis.X, 0, 0, 0, 0.8f, 0.5f, sides: 8));
        wheel.Transform.Position = new Vector3(0, 0.8f, 0);
        var dust = new ParticleSystem { Loops = true, Rate = 15, StartSpeed = 3, StartColour = new Colour(0x9a8468) };
        var spin = new WheelsRotate { Wheel = wheel.Transform, Particles = dust, RotPower = 360 };
        // Here the dust is a sibling of the wheel, so the spinning doesn't carry it round. The
        // animation sits on their common parent and reaches both through its properties.
        return new SceneObject { Components = [spin], Children = [wheel, dust] };
    }

    /// <summary>Returns a curve that goes from one value to the other and back every four seconds.</summary>
    private Curve Swing(float from, float to) =>
        Curve.EaseInOut([.. Enumerable.Range(0, (int)Seconds / 2 + 1).Select(i => (start + i * 2, i % 2 == 0 ? from : to))]);

    /// <summary>
    /// The lamp and the component that animates it share one object.
    /// </summary>
    private static SceneObject Pulse(Vector3 light, Component control) =>
        new() { Components = [new Lamp { Light = light, Reach = 4 }, control] };

    private SceneObject Shield()
    {
        // The sphere's centre lies at its radius above the ground. Its two curves start together
        // and swing in the same rhythm.
        var shell = new MeshRenderer(Samples.Ball(1.6f), new Material().Set(MaterialProperty.Colour, new Colour(0x35c8ff)));
        var wave = new ShieldHitWaveControl { CurveRange = Swing(0, 0.7f), CurveDissolve = Swing(0, 0.4f) };
        return new SceneObject { At = new(0, 1.6f, 0), Components = [shell, wave] };
    }
}
