/*
 * Checks that chassis bodies stay out of the space that running gear and swinging guns need.
 * Points builds a body and returns its vertices, each test picks those inside the forbidden space,
 * and AssertNone fails with the box around them.
 */
using Brakmoor.Client.Content;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Tests.Content;

public sealed class ChassisFitTests
{
    /// <summary>Aerials may be brushed.</summary>
    private const float Thinnest = 0.06f;

    public static TheoryData<string> Chassis => [.. ChassisModels.All.Select(model => model.Id)];

    [Theory, MemberData(nameof(Chassis))]
    public void A_body_leaves_room_for_any_running_gear(string id) => AssertNone(Points(id).Where(point =>
        point.Y < Frame.Waist - 0.05f && MathF.Abs(point.X) > Frame.TubHalfWidth + 0.05f && MathF.Abs(point.Z) < Frame.GearReach - 0.01f));

    [Theory, MemberData(nameof(Chassis))]
    public void Level_guns_swing_clear_of_the_body(string id)
    {
        const float sweep = 1.5f;
        var model = ChassisModels.All.Single(model => model.Id == id);
        // Measured from the tower's seat, the guns' sweep is a circle of 1.5 m around the origin.
        var fromSeat = Points(id).Select(point => point - model.TowerSeat);
        AssertNone(fromSeat.Where(point => point.Flat().Length() < sweep && point.Y > model.Tower.Clearance + 0.1f));
    }

    private static void AssertNone(IEnumerable<Vector3> intruders)
    {
        // X is mirrored to one side, so that a pair of intruders left and right gives a tight box
        // instead of one across the whole body.
        var box = intruders.Aggregate(Bounds.Empty, (all, point) => all.With(point with { X = MathF.Abs(point.X) }));
        Assert.True(box.IsEmpty, $"The body is in the way between {box.Min:F2} and {box.Max:F2}.");
    }

    private static IEnumerable<Vector3> Points(string id)
    {
        var body = new MeshBuilder { Smallest = Thinnest };
        ChassisModels.All.Single(model => model.Id == id).Build(body);
        // The tests see only vertices, so large faces need some between their corners to be
        // noticed when they cross the space.
        body.Mesh.Split(0.4f);
        return body.Mesh.Vertices.Select(vertex => vertex.Position);
    }
}
