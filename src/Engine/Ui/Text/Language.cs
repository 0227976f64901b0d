using System.Globalization;

namespace Brakmoor.Engine.Ui;

/// <summary>Where the texts of a screen come from. Whatever was written by key follows a change at once.</summary>
public sealed class Language
{
    /// <summary>In the place of a key: a whole number, its thousands parted.</summary>
    public const string Amount = "{0:N0}";

    /// <summary>Serves what is in no world yet: every key stands for itself.</summary>
    internal static readonly Language None = new();

    private static readonly NumberFormatInfo Numbers = new() { NumberGroupSeparator = "\u00a0" };

    private readonly HashSet<string> _brokenTexts = [];
    private Func<string, string?> _source = static _ => null;

    internal event Action? Changed;

    /// <summary>Another object after every change.</summary>
    internal object Edition { get; private set; } = new();

    /// <summary>Takes the texts from a source, which answers none for a key it lacks. Call it again when the source changes.</summary>
    public void Use(Func<string, string?> source)
    {
        _source = source;
        Edition = new object();
        Changed?.Invoke();
    }

    /// <summary>The text of a key, or the key itself, so that a missing text is seen. A pattern such as "{0}" is no key.</summary>
    public string Get(string key) => key.Contains('{') ? key : _source(key) ?? key;

    /// <summary>Puts values into a text. Words among them, such as the names of players, never count as markup.</summary>
    public string Format(string key, params object[] values)
    {
        string text = Get(key);
        try
        {
            return string.Format(Numbers, text, Array.Exists(values, value => value is string) ? Array.ConvertAll(values, Escape) : values);
        }
        catch (FormatException slip)
        {
            // A slip in a translation must neither stop the game nor fill its log.
            lock (_brokenTexts)
                if (_brokenTexts.Add(text))
                    EngineLog.Warning($"The text of \"{key}\" is shown as it is written. {slip.Message}");
            return text;
        }
    }

    private static object Escape(object value) => value is string words ? Markup.Escape(words) : value;
}
