/*
 * Lets the static Plateau serve as a Land: heights and the terrain collider both sample
 * Plateau.Height, over a border 2 units inside the plateau's own half size.
 */
namespace Brakmoor.Client.Content;

/// <summary>The <see cref="Plateau"/> as the land of a map.</summary>
public sealed class PlateauLand : Land
{
    private const float ColliderStep = 2.5f;

    public override Vector2 Half => new(Plateau.Half - 2);

    public override float Height(float x, float z) => Plateau.Height(x, z);

    /// <summary>
    /// Measured to a square, not a circle: negative inside the border, 0 on it. With Half.X at 50,
    /// (30, -53) gives 3.
    /// </summary>
    public override float Outside(float x, float z) => MathF.Max(MathF.Abs(x), MathF.Abs(z)) - Half.X;

    public override Collider CreateCollider() => MeshCollider.Terrain(new(Plateau.Half * 2), ColliderStep, Height);
}
