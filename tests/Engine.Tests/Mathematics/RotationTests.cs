/*
 * Checks the rotation helpers at directions and angles where such formulas tend to break down,
 * comparing angles or distances rather than raw components.
 */
namespace Brakmoor.Engine.Tests.Mathematics;

public sealed class RotationTests
{
    /// <summary>
    /// The triples themselves are compared, so an equal rotation with other numbers fails: -10 for
    /// 350 is 360 away.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(30, 200, 10)]
    [InlineData(350, 90, 300)]
    [InlineData(90, 40, 0)]
    public void Euler_angles_are_read_back_as_they_were_given(float x, float y, float z) =>
        Assert.Equal(0, Vector3.Distance(new Vector3(x, y, z), Quaternion.Euler(x, y, z).EulerAngles()), 1);

    /// <summary>
    /// The rows include the exact opposite of the forward axis, straight up, and a direction that
    /// is not of unit length.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(0, 0, -1)]
    [InlineData(0, 1, 0)]
    [InlineData(-2, -3, 1)]
    public void Looking_along_a_direction_points_the_forward_axis_there(float x, float y, float z)
    {
        var direction = new Vector3(x, y, z);
        Assert.Equal(0, Vector3.Angle(direction, Quaternion.LookRotation(direction).Rotate(Vector3.UnitZ)), 2);
        Assert.Equal(0, Vector3.Angle(direction, Quaternion.FromToRotation(Vector3.UnitZ, direction).Rotate(Vector3.UnitZ)), 2);
    }

    /// <summary>
    /// NaN fails every ordered comparison, yet Clamp must still return a bound, here the lower one.
    /// </summary>
    [Fact]
    public void Vectors_without_a_direction_give_zero_instead_of_NaN()
    {
        Assert.Equal(Vector3.Zero, Vector3.Zero.Normalized());
        Assert.Equal(Vector3.Zero, new Vector3(float.NaN).Normalized());
        Assert.Equal(Quaternion.Identity, Quaternion.LookRotation(Vector3.Zero));
        Assert.Equal(0, Vector3.Angle(Vector3.Zero, -Vector3.One));
        Assert.Equal(-1, MathX.Clamp(float.NaN, -1, 1));
    }
}
