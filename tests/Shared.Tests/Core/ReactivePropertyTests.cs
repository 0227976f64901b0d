/*
 * Checks that setting a property calls its listener only when the value differs; NaN counts as
 * equal to NaN, unlike with ==, and 0 to -0.
 */
namespace Brakmoor.Shared.Tests.Core;

public sealed class ReactivePropertyTests
{
    [Theory]
    [InlineData(1f, 2f, 1)]
    [InlineData(1f, 1f, 0)]
    [InlineData(float.NaN, float.NaN, 0)]
    [InlineData(0f, -0f, 0)]
    public void Only_real_changes_are_announced(float before, float after, int announcements)
    {
        List<float> heard = [];
        var property = new ReactiveProperty<float>(before, heard.Add);

        property.Value = after;

        Assert.Equal(Enumerable.Repeat(after, announcements), heard);
    }
}
