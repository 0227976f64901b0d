using Brakmoor.Client.Battle.Bots;

namespace Brakmoor.Client.Tests.Battle.Bots;

public sealed class RouteTests() : BotTest(typeof(BotAIController))
{
    /// <summary>The vehicle drives north and is sent back south-east, beside the field's eastern edge or far from it.</summary>
    [Theory]
    [InlineData(50, true)]
    [InlineData(3, false)]
    public void A_bot_turns_round_the_other_way_where_the_short_way_leaves_no_room(float roomOnTheRight, bool turnsRight)
    {
        Assert.True(World.Navigation.FindNearest(new Vector3(125, 0, 0), 30, out var edge));
        var motion = new Motion(edge.Position - Vector3.UnitX * roomOnTheRight, Heading: Vector3.UnitZ, Speed: 12, TurnRate: 0);
        var route = new Route();

        Assert.True(route.Plan(World.Navigation, motion, motion.Place + new Vector3(2, 0, -60)));

        Assert.Equal(turnsRight, route.NextCorner.X > route.Start.X);
        Assert.Equal(turnsRight, Vector3.Distance(route.NextCorner, route.End) < 0.01f);
    }
}
