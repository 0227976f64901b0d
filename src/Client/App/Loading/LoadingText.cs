namespace Brakmoor.Client.App;

/// <summary>A text that must be readable even if localization failed to load: a key and an English fallback.</summary>
public sealed record LoadingText(string Key, string English)
{
    public static readonly LoadingText
        StartFailed = new("Loading/StartFailed", "The game could not start"),
        SceneFailed = new("Loading/SceneFailed", "Loading failed"),
        Advice = new("Loading/FailureAdvice", "If this happens again, the log file says why:"),
        TryAgain = new("Loading/TryAgain", "Try again"),
        ToHangar = new("Loading/ToHangar", "To the hangar"),
        Quit = new("Loading/Quit", "Quit");

    /// <summary>Returns the key if the language has it, otherwise the English fallback.</summary>
    public string In(Language language) => language.Get(Key) == Key ? English : Key;
}

/// <summary>What the player can do about a failure, besides quitting.</summary>
public sealed record WayOut(LoadingText Words, Action Take);
