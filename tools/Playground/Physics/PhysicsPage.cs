/*
 * Shows rigid bodies, ray casts and triggers working together in one small scene. Show places a
 * ball above a ramp that leads down towards a wall of crates, and the helpers add the crates, a
 * plate with a trigger and a sweeping beam. What moves by script does so in EveryFrame callbacks,
 * while the loose props are left to physics. The plate is driven by trigger events alone: its
 * Light counts what enters and leaves.
 */
using Brakmoor.Client.Content;
using Brakmoor.Engine.Physics;
using Brakmoor.Engine.Rendering;
using Brakmoor.Playground.Picture;

namespace Brakmoor.Playground.Physics;

internal static class PhysicsPage
{
    private const float ThrowSpeed = 30;

    [Page("physics", "Crates, a sweeping ray, a plate that lights while something is on it. Space throws a ball.", Seconds = 3.7f)]
    public static void Show(World world)
    {
        world.Add(Props.Yard());
        var camera = world.Add(Orbit.Camera(new(11, 7, -12), new(-1, 1.5f, 0), fieldOfView: 50)).Transform;
        world.Add(Props.Ramp(new(-4, 0, 0), new(-14, 5, 0), 3, Surfaces.Concrete));
        world.Add(Props.Ball(new(-12, 6, 0), 0.9f, new Colour(0xc2402a))).Loose(900);
        AddCrates(world);
        AddPlate(world);
        AddScanner(world);
        world.Add(new EveryFrame((_, _) =>
        {
            if (!world.Input.WasPressed(Key.Space))
                return;

            var ray = world.Stage.MainCamera!.ScreenToRay(world.Input.Mouse.Position);
            // The ball starts at the camera and flies along the ray under the mouse, so it goes
            // where the pointer is and not just straight ahead.
            world.Add(Props.Ball(camera.Position, 0.4f, new Colour(0x3a7fc2))).Loose(80).Velocity = ray.Direction * ThrowSpeed;
        }));
    }

    /// <summary>
    /// Builds a flat pyramid of 5, 4, 3, 2 and 1 crates. Each row is shifted by half a crate: the
    /// lowest runs from -2.1 to 2.1 along Z, and the single top crate sits at (0 + 2 - 2) * 1.05 =
    /// 0. The factor leaves a gap of 0.05 between neighbours, so that they do not start in contact.
    /// </summary>
    private static void AddCrates(World world)
    {
        const int rows = 5;
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < rows - row; column++)
                world.Add(Props.Block(new(0, 0.5f + row, (column + row / 2f - 2) * 1.05f), Vector3.One, Surfaces.Timber)).Loose(20);
    }

    private static void AddPlate(World world)
    {
        var plate = world.Add(Props.Block(new(3.5f, 0, 0), new(4, 0.04f, 6), Surfaces.Steel));
        // A second collider, which only senses: it reaches from the plate's centre to 1 above it,
        // as its middle is raised by half its height.
        plate.AddComponent(new BoxCollider { Centre = new(0, 0.5f, 0), Size = new(4, 1, 6), IsTrigger = true });
        plate.AddComponent(new Light(plate.Get<MeshRenderer>()!.OwnMaterial));
    }

    private static void AddScanner(World world)
    {
        const float reach = 30;
        var origin = new Vector3(3, 0.7f, -7);
        var beam = world.Add(Props.Line(new Colour(0x35c8ff), 0.06f));
        world.Add(Props.Block(origin with { Y = 0.4f }, new(0.4f, 0.8f, 0.4f), Surfaces.Gunmetal));
        world.Add(new EveryFrame((_, seconds) =>
        {
            // The sine swings the beam between -50 and 0 degrees, where 0 points along Z. One full
            // sweep takes 2π, or about 6.3 seconds.
            var direction = Quaternion.Yaw(-25 + 25 * MathF.Sin(seconds)).Rotate(Vector3.UnitZ);
            bool meets = world.Physics.RayCast(origin, direction, reach, LayerMask.All, out var hit);
            // Without a hit the beam is drawn at its full reach.
            beam.Points = [origin, origin + direction * (meets ? hit.Distance : reach)];
        }));
    }

    /// <summary>Glows while anything is inside the trigger on its object.</summary>
    private sealed class Light(Material material) : Component, ITriggerListener
    {
        private int _visitors;

        public void OnTriggerEnter(Collider other) => Count(1);

        public void OnTriggerExit(Collider other) => Count(-1);

        /// <summary>
        /// A count and not a flag, because several things may be inside: after two enter and one
        /// leaves it stands at 1, and the plate stays lit.
        /// </summary>
        private void Count(int change)
        {
            _visitors += change;
            material.Set(MaterialProperty.Emission, new Colour(_visitors > 0 ? 0x2f9a48u : 0));
        }
    }
}
