/*
 * Turns a sprite's outline into curves of its upper and lower edge and checks them at a filled and
 * at an empty column.
 */
using Brakmoor.Client.Toolbox;

namespace Brakmoor.Client.Tests.Toolbox;

public sealed class CurveSpriteShapeGeneratorTests
{
    [Theory]
    [InlineData(0.25f, 0.9f, 0.5f)]
    [InlineData(0.75f, -1, -1)]
    public void The_curves_follow_the_outline_and_mark_empty_columns(float x, float top, float bottom)
    {
        // The block fills columns 0 to 4 of 10 and rows 1 to 5 from the top, so its edges lie at 1
        // - 0.1 = 0.9 and 1 - 0.5 = 0.5.
        var upperLeftBlock = Sprite.FromOutline("block", "M0 1H4V5H0Z", grid: 10);
        var generator = new CurveSpriteShapeGenerator(upperLeftBlock) { StepCount = 4, EmptyValue = -1 };

        generator.Generate();

        Assert.Equal(top, generator.TopShape.Evaluate(x), tolerance: 0.02f);
        Assert.Equal(bottom, generator.BottomShape.Evaluate(x), tolerance: 0.02f);
    }
}
