using System.Globalization;

namespace Brakmoor.Engine.Ui;

/// <summary>The source of a screen's texts. Texts set by key update as soon as it changes.</summary>
public sealed class Language
{
    /// <summary>Used instead of a key: formats a whole number with thousands separators.</summary>
    public const string Amount = "{0:N0}";

    /// <summary>Used by objects that are not in a world yet: every key is its own text.</summary>
    internal static readonly Language None = new();

    private static readonly NumberFormatInfo Numbers = new() { NumberGroupSeparator = "\u00a0" };

    private readonly HashSet<string> _brokenTexts = [];
    private Func<string, string?> _source = static _ => null;

    internal Language(KeyLabels? keyLabels = null)
    {
        KeyLabels = keyLabels ?? new KeyLabels();
        KeyLabels.Changed += Renew;
    }

    internal event Action? Changed;

    /// <summary>For the texts that name keys.</summary>
    internal KeyLabels KeyLabels { get; }

    /// <summary>A token that is replaced on every change.</summary>
    internal object Edition { get; private set; } = new();

    /// <summary>Sets the source, which returns null for unknown keys. Call it again when the source's texts change.</summary>
    public void Use(Func<string, string?> source)
    {
        _source = source;
        Renew();
    }

    /// <summary>Returns the text, or the key itself so that a missing text is noticed. Patterns such as "{0}" pass through.</summary>
    public string Get(string key) => key.Contains('{') ? key : _source(key) ?? key;

    /// <summary>Formats a text. String values, such as player names, are never parsed as markup.</summary>
    public string Format(string key, params object[] values)
    {
        string text = Get(key);
        try
        {
            return string.Format(Numbers, text, Array.Exists(values, value => value is string) ? Array.ConvertAll(values, Escape) : values);
        }
        catch (FormatException slip)
        {
            // A mistake in a translation must neither stop the game nor flood the log.
            lock (_brokenTexts)
                if (_brokenTexts.Add(text))
                    EngineLog.Warning($"The text of \"{key}\" is shown as it is written. {slip.Message}");
            return text;
        }
    }

    private void Renew()
    {
        Edition = new object();
        Changed?.Invoke();
    }

    private static object Escape(object value) => value is string words ? Markup.Escape(words) : value;
}
