namespace Brakmoor.Client.Ui.Framework;

/// <summary>The texts of the game by key, in the player's language.</summary>
public interface ILocalization
{
    event Action OnChangeLocale;

    /// <summary>A code such as "en_US".</summary>
    string CurrentLocale { get; set; }

    IReadOnlyList<string> Languages { get; }

    /// <summary>The key itself if there is no text for it.</summary>
    string Get(string key);

    string Format(string key, params object[] arguments);
}
