/*
 * Checks how an AimRail, which these cases show reaching from z = -1 to z = 1, answers a view
 * direction (Project) and an aiming ray (Raycast).
 */
namespace Brakmoor.Client.Tests.Render.Cameras;

public sealed class RailTests : GameTest
{
    private readonly AimRail _rail = new();

    public RailTests() => World.Add(Dummy.Rail(_rail));

    [Theory]
    [InlineData(0, -1)]
    [InlineData(90, 0)]
    [InlineData(180, 1)]
    public void The_pivot_is_at_the_end_nearest_to_the_viewer(float heading, float z) =>
        Assert.Equal(z, _rail.Project(Quaternion.Yaw(heading).Rotate(Vector3.UnitZ)).Z, 0.001f);

    /// <summary>
    /// At z = 5 the crossing is clamped to the end, 1. The last ray would cross at about z = -0.9,
    /// but at 3 degrees it counts as end-on and gives 0.
    /// </summary>
    [Theory]
    [InlineData(-10, 0.4f, 90, 0.4f)]
    [InlineData(-10, 5, 90, 1)]
    [InlineData(-10, 0, 0, 0)]
    [InlineData(-1, -20, 3, 0)]
    public void A_ray_picks_the_nearest_point_of_the_rail_or_its_middle_when_seen_end_on(float x, float z, float heading, float picked) =>
        Assert.Equal(picked, _rail.Raycast(new Vector3(x, 0, z), Quaternion.Yaw(heading).Rotate(Vector3.UnitZ)).Z, 0.001f);
}
