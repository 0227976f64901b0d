/*
 * Pins down two things that shooting depends on: the byte that encodes a direction and the spread
 * of the shotgun's pellets.
 */
using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Tests.Render;

public sealed class DistributionTests : GameTest
{
    // Peers must agree on these.
    [Theory]
    [InlineData(0, -1, 0, 0)]
    [InlineData(0, 0, 1, 110)]
    [InlineData(1, 0, 0, 117)]
    [InlineData(0, 1, 0, 247)]
    public void Directions_keep_their_network_codes(float x, float y, float z, byte code) =>
        Assert.Equal(code, NetworkUtils.EncodeNormalizedVector(new Vector3(x, y, z)));

    /// <summary>
    /// The count follows the radius and not the area: half the radius holds 6 of 12, and 12 * 0.2 =
    /// 2.4 gives 2.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 2)]
    [InlineData(0.5f, 6)]
    [InlineData(0.75f, 9)]
    [InlineData(1, 12)]
    public void The_pellets_on_a_target_are_in_proportion_to_its_width(float radius, int pellets) =>
        Assert.Equal(pellets, ShotgunDistributionConfig.Instance.Points.Count(point => point.Length() <= radius));
}
