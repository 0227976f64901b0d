/*
 * Indexes the text rows by id and reads the current locale's column from them by reflection. The
 * constructor injects the dependencies, fills the index and then sets CurrentLocale, whose setter
 * picks the column, saves the preference, gives Find to the screen and raises OnChangeLocale. Get
 * and Format share Find, where null means an unknown key or locale and an empty string an
 * untranslated text.
 */
using System.Globalization;
using System.Reflection;
using MorvelLib.SharedLogic.Defs;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>The table of texts and the current locale. Texts on the screen follow locale changes.</summary>
public class LocalizationData : ILocalization
{
    public const string DefaultLanguage = "en_US";

    private const string LocalePreference = "CurrentLocale", NotSet = "IsNotSet";

    /// <summary>
    /// Each public field except Id counts as a language, named by its locale code. Sorting by
    /// metadata token gives a stable order, which GetFields does not promise.
    /// </summary>
    private static readonly FieldInfo[] Columns =
        [.. typeof(LocalizationDef).GetFields().Where(column => column.Name != "Id").OrderBy(column => column.MetadataToken)];

    [Dependency] protected readonly World _World = null!;
    [Dependency] protected readonly List<LocalizationDef>? _defs = null;

    private readonly Dictionary<string, LocalizationDef> _data = [];
    private FieldInfo? _column;
    private string _currentLocale = "";

    public LocalizationData()
    {
        ContainerHolder.Inject(this);
        foreach (var row in _defs ?? [])
            _data[row.Id] = row;

        // Comes last because the choice needs _World and the setter hands out Find. The virtual
        // call runs before a subclass's constructor body.
        CurrentLocale = ChooseCurrentLocale();
    }

    public event Action OnChangeLocale = delegate { };

    public string CurrentLocale
    {
        get => _currentLocale;
        set
        {
            if (value == _currentLocale)
                return;

            _currentLocale = value;
            // A locale without a column leaves null here, and Get then returns the keys
            // themselves.
            _column = Columns.FirstOrDefault(column => column.Name == value);
            _World.Preferences.Set(LocalePreference, value);
            _World.Preferences.Save();
            _World.Screen.Language.Use(Find);
            OnChangeLocale();
        }
    }

    public IReadOnlyList<string> Languages { get; } = [.. Columns.Select(column => column.Name)];

    public List<string> Keys => [.. _data.Keys];

    /// <summary>The parts of the system's language, as in ["pt", "BR"].</summary>
    protected string[] SystemLanguage => _World.Application.Language.Split('-');

    /// <summary>There is no fallback locale: an untranslated text is empty.</summary>
    public string Get(string key) => Find(key) ?? key;

    public string Format(string key, params object[] arguments)
    {
        if (Find(key) is not { } text)
            return key;

        // A text with "{2}" but only two arguments, or with a stray brace, throws; the raw text is
        // returned then.
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, arguments);
        }
        catch (FormatException)
        {
            EngineLog.Error($"The text of \"{key}\" in {_currentLocale} does not take {arguments.Length} values.");
            return text;
        }
    }

    protected virtual string ChooseCurrentLocale() => _World.Preferences.GetText(LocalePreference, NotSet) switch
    {
        NotSet => SystemLanguage switch { ["fr", ..] => "fr_FR", ["ru", ..] => "ru_RU", _ => DefaultLanguage },
        var stored => stored,
    };

    private string? Find(string key) =>
        _column != null && _data.TryGetValue(key, out var row) ? _column.GetValue(row) as string ?? "" : null;
}
