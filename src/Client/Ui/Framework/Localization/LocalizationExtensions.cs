namespace Brakmoor.Client.Ui.Framework;

/// <summary>Formats texts that may contain literal braces.</summary>
public static class LocalizationExtensions
{
    /// <summary>Replaces "{0}", "{1}" and so on, one after the other, and leaves every other brace alone.</summary>
    public static string GetFormat(this ILocalization localization, string key, params object[] args)
    {
        string text = localization.Get(key);
        for (int i = 0; i < args.Length; i++)
            text = text.Replace($"{{{i}}}", $"{args[i]}");

        return text;
    }
}
