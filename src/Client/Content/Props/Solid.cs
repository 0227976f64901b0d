namespace Brakmoor.Client.Content;

/// <summary>Creates the colliders of props. On the default layer they stop both vehicles and shots.</summary>
public static class Solid
{
    /// <summary>Anything lower could get under a vehicle with legs and leave it stranded on its belly.</summary>
    public const float MinHeight = 1.4f;

    private const float Buried = 1;

    /// <summary>A box that is sunk into the ground.</summary>
    public static SceneObject Block(float width, float height, float length, float x = 0, float z = 0, int layer = Layers.DamageObstacle) =>
        Box(new(x, (height - Buried) / 2, z), new(width, height + Buried, length), layer);

    public static SceneObject Box(Vector3 centre, Vector3 size, int layer = Layers.DamageObstacle) =>
        new("Box") { At = centre, Layer = layer, Components = [new BoxCollider { Size = size }] };

    public static SceneObject Hull(IEnumerable<Vector3> points, int layer = Layers.DamageObstacle) =>
        new("Hull") { Layer = layer, Components = [new HullCollider([.. points])] };

    /// <summary>A convex outline of (z, y) points, extruded along x.</summary>
    public static SceneObject Prism(Vector2[] outline, float left, float right, int layer = Layers.DamageObstacle) =>
        Hull(outline.SelectMany(point => (Vector3[])[new(left, point.Y, point.X), new(right, point.Y, point.X)]), layer);

    /// <summary>Points around the y axis, for a convex hull.</summary>
    public static IEnumerable<Vector3> Ring(float radius, float y, int corners = 10) =>
        Enumerable.Range(0, corners).Select(corner => Quaternion.Yaw(corner * 360f / corners).Rotate(new Vector3(0, y, radius)));
}
