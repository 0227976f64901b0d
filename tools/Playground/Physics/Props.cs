/*
 * Builds the simple objects of the physics pages, giving each solid prop a collider and a mesh
 * from the same measures. Block is the base for Ramp as well. Props come without a rigid body;
 * Loose adds one to those that are meant to move.
 */
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Physics;
using Brakmoor.Engine.Rendering;
using Brakmoor.Playground.Picture;

namespace Brakmoor.Playground.Physics;

/// <summary>Props whose meshes match their colliders.</summary>
internal static class Props
{
    private const float PlateThickness = 0.5f;

    /// <summary>The open yard, with ground to stand on.</summary>
    public static SceneObject Yard()
    {
        var yard = Samples.Yard();
        // The middle lies at -5 and the box is 10 high, so its top is at height 0, where props are
        // placed.
        yard.AddComponent(new BoxCollider { Centre = new(0, -5, 0), Size = new(800, 10, 800) });
        return yard;
    }

    /// <summary>
    /// The mesh is built around the origin and the object is moved to the centre. The collider
    /// ignores the small bevel of the mesh.
    /// </summary>
    public static SceneObject Block(Vector3 centre, Vector3 size, Surface surface, float heading = 0)
    {
        var builder = new MeshBuilder { Surface = surface };
        builder.Box(0, 0, 0, size.X, size.Y, size.Z, bevel: 0.03f);
        return new SceneObject("Block")
        {
            At = centre,
            Turned = new(0, heading, 0),
            Components = [new BoxCollider { Size = size }, new MeshRenderer(new Mesh(builder.Mesh))],
        };
    }

    /// <summary>A sloping plate whose top runs between two points.</summary>
    public static SceneObject Ramp(Vector3 from, Vector3 to, float width, Surface surface)
    {
        var slope = Quaternion.LookRotation(to - from);
        // Sinks the plate by half its thickness along its own up direction, so that the top and
        // not the middle passes through both points. From (0, 5, -14) to (0, 5, 14) the centre
        // comes to (0, 4.75, 0) and the length to 28. The two points must differ, or there is no
        // direction to look along.
        var centre = (from + to) / 2 - slope.Rotate(Vector3.UnitY) * PlateThickness / 2;
        var plate = Block(centre, new(width, PlateThickness, Vector3.Distance(from, to)), surface);
        plate.Transform.LocalRotation = slope;
        return plate;
    }

    public static SceneObject Ball(Vector3 centre, float radius, Colour colour) => new("Ball")
    {
        At = centre,
        Components =
        [
            new SphereCollider { Radius = radius, Material = new(Friction: 0.5f, Bounciness: 0.3f) },
            new MeshRenderer(Samples.Ball(radius), new Material().Set(MaterialProperty.Colour, colour)),
        ],
    };

    /// <summary>Lets physics move a prop.</summary>
    public static RigidBody Loose(this SceneObject prop, float mass) =>
        prop.AddComponent(new RigidBody { Mass = mass, Interpolates = true, IsContinuous = true });

    /// <summary>
    /// The line has no points yet; the caller sets Points, and may do so again each frame.
    /// </summary>
    public static LineRenderer Line(Colour colour, float width) =>
        new() { Width = width, Material = Material.Glowing(0.35f, cover: 1).Set(MaterialProperty.Colour, colour) };
}
