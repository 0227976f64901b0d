/*
 * Checks that a MadId and its text convert into each other, in lower case too, and that malformed
 * text is refused.
 */
using S;

namespace Brakmoor.Shared.Tests.Serialization;

public sealed class MadIdTests
{
    /// <summary>
    /// The digits are base 36: 37 is 1 * 36 + 1, hence "011", and 2,176,782,335 is 36^6 - 1, the
    /// largest six digits can hold.
    /// </summary>
    [Theory]
    [InlineData(0, "000-000")]
    [InlineData(37, "000-011")]
    [InlineData(2_176_782_335, "ZZZ-ZZZ")]
    public void A_code_can_be_parsed_from_its_text(uint id, string text)
    {
        Assert.Equal(text, new MadId(id).ToString());
        Assert.Equal(id, MadId.Parse(text.ToLowerInvariant()).Id);
    }

    [Theory]
    [InlineData("zz-zz", "Unsupported format")]
    [InlineData("AB!-123", "Unsupported symbol at 2 in : 'AB!123'")]
    public void Invalid_codes_are_refused(string text, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => MadId.Parse(text)).Message);
}
