namespace Brakmoor.Client.Ui.Framework;

/// <summary>The texts of the game by key, in the player's language.</summary>
public interface ILocalization
{
    event Action OnChangeLocale;

    /// <summary>A code such as "en_US".</summary>
    string CurrentLocale { get; set; }

    IReadOnlyList<string> Languages { get; }

    /// <summary>Returns the text, or the key itself if it is unknown.</summary>
    string Get(string key);

    string Format(string key, params object[] arguments);
}
