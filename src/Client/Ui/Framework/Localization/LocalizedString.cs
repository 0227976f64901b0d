/*
 * Remembers a key's text together with the locale and key it was looked up for. Value compares
 * both on each read, so a new locale or Key takes effect without a subscription.
 */
namespace Brakmoor.Client.Ui.Framework;

/// <summary>The text of a key, looked up once for each language.</summary>
public sealed class LocalizedString
{
    [Dependency] private readonly ILocalization _Localization = null!;

    private (string Locale, string Key, string Text)? _cached;

    public LocalizedString(string key)
    {
        ContainerHolder.Inject(this);
        Key = key;
    }

    public string Key { get; set; }

    public string Value
    {
        get
        {
            string locale = _Localization.CurrentLocale;
            if (_cached is not { } cached || cached.Locale != locale || cached.Key != Key)
                _cached = cached = (locale, Key, _Localization.Get(Key));

            return cached.Text;
        }
    }

    public override string ToString() => Value;

    /// <summary>
    /// Creates a new instance for each call, so nothing is cached between calls.
    /// </summary>
    public static string GetValue(string key) => new LocalizedString(key).Value;
}
