using Brakmoor.Client.Content;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Tests.Content;

public sealed class ChassisFitTests
{
    /// <summary>Aerials, staffs and flags may be brushed.</summary>
    private const float Thinnest = 0.06f;

    public static TheoryData<string> Chassis => [.. ChassisModels.All.Select(model => model.Id)];

    [Theory, MemberData(nameof(Chassis))]
    public void A_body_leaves_room_for_any_running_gear(string id) => Assert.Empty(Points(id).Where(point =>
        point.Y < Frame.Waist - 0.05f && MathF.Abs(point.X) > Frame.TubHalfWidth + 0.05f && MathF.Abs(point.Z) < Frame.GearReach - 0.01f));

    [Theory, MemberData(nameof(Chassis))]
    public void Level_guns_swing_clear_of_the_body(string id)
    {
        const float sweep = 1.5f;
        var model = ChassisModels.All.Single(model => model.Id == id);
        var fromSeat = Points(id).Select(point => point - model.TowerSeat);
        Assert.Empty(fromSeat.Where(point => point.Flat().Length() < sweep && point.Y > model.Tower.Clearance + 0.1f));
    }

    private static IEnumerable<Vector3> Points(string id)
    {
        var body = new MeshBuilder { Smallest = Thinnest };
        ChassisModels.All.Single(model => model.Id == id).Build(body);
        body.Mesh.Split(0.4f);
        return body.Mesh.Vertices.Select(vertex => vertex.Position);
    }
}
