namespace Brakmoor.Client.App;

/// <summary>Words that must be readable even if it is the texts that failed to load: a key, and English to fall back on.</summary>
public sealed record LoadingWords(string Key, string English)
{
    public static readonly LoadingWords
        StartFailed = new("Loading/StartFailed", "The game could not start"),
        SceneFailed = new("Loading/SceneFailed", "Loading did not succeed"),
        Advice = new("Loading/FailureAdvice", "If this happens again, the log file tells why:"),
        TryAgain = new("Loading/TryAgain", "Try again"),
        ToHangar = new("Loading/ToHangar", "To the hangar"),
        Quit = new("Loading/Quit", "Quit");

    /// <summary>What a text is given as its key.</summary>
    public string In(Language language) => language.Get(Key) == Key ? English : Key;
}

/// <summary>What the player can do about a failure, besides quitting.</summary>
public sealed record WayOut(LoadingWords Words, Action Take);
