/*
 * Provides the scene object for the movement arrow. Create takes its mesh from the shared cache
 * under a fixed key and passes Build to make it; Build draws two flat chevrons with AddChevron.
 */
using Brakmoor.Engine.Modelling;
using QV.Gameplay.WorldWidget;

namespace Brakmoor.Client.Content;

/// <summary>Two chevrons ahead of the local player's vehicle, in the direction of the stick.</summary>
internal static class MovementArrow
{
    private const float Height = -0.45f, Sweep = 0.6f;

    [Template(Path.MovementArrowView)]
    private static SceneObject Create() => new()
    {
        Components = [new MovementArrowWorldView()],
        Children = [new MeshRenderer(BakeCache.Shared.Mesh("Vehicles/MovementArrow", Build)) { Shadow = Shadow.None }],
    };

    private static Mesh Build()
    {
        var builder = new MeshBuilder { Surface = new Surface(0xbfeaff, Glow: 0.5f) };
        AddChevron(builder, tip: 5.2f, halfWidth: 0.8f, thickness: 0.55f);
        AddChevron(builder, tip: 4.3f, halfWidth: 0.6f, thickness: 0.3f);
        return new Mesh(builder.Mesh);
    }

    /// <summary>
    /// Draws the right arm only, and Both adds the left one.
    /// </summary>
    private static void AddChevron(MeshBuilder builder, float tip, float halfWidth, float thickness) => builder.Both(_ =>
    {
        // Sweep sets how far the arm falls back: for the front chevron, 5.2 - 0.8 * 0.6 puts its
        // end at z = 4.72.
        Vector3 middle = new(0, Height, tip), end = new(halfWidth, Height, tip - halfWidth * Sweep), back = new(0, 0, -thickness);
        builder.Face(Vector3.UnitY, middle, end, end + back, middle + back);
    });
}
