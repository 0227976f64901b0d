/*
 * Checks that a partly typed text counts only its visible characters and keeps its tags in pairs.
 */
using Brakmoor.Client.Tutorials;

namespace Brakmoor.Client.Tests.Tutorials;

public sealed class TypedTextTests
{
    /// <summary>
    /// Seven characters are the six of "Press " and the G; with three, the bold pair stays but is
    /// empty.
    /// </summary>
    [Theory]
    [InlineData("Press <b>GO</b> now", 3, "Pre<b></b>")]
    [InlineData("Press <b>GO</b> now", 7, "Press <b>G</b>")]
    [InlineData("Press <b>GO</b> now", 12, "Press <b>GO</b> now")]
    [InlineData("<b>A</b> or <b>Ds</b>", 6, "<b>A</b> or <b>D</b>")]
    public void A_part_of_a_text_keeps_its_markup_balanced(string text, int length, string part) =>
        Assert.Equal(part, new TypedText(text).GetTextPart(length));
}
