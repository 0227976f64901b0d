/*
 * Formats a number into a translation with an unclosed brace or an index without an argument, and
 * expects the raw translation back both times and one record naming the key.
 */
namespace Brakmoor.Engine.Tests.Ui;

public sealed class LanguageTests : WorldTest
{
    [Theory]
    [InlineData("Noch {0 Tage")]
    [InlineData("Noch {1} Tage")]
    public void A_broken_translation_is_shown_as_it_is_and_reported_once(string translation)
    {
        var language = new Language();
        language.Use(_ => translation);

        Assert.Equal(translation, language.Format("DaysLeft", 3));
        Assert.Equal(translation, language.Format("DaysLeft", 2));

        Assert.Contains("DaysLeft", Assert.Single(TakeLog()).Message);
    }
}
