namespace Brakmoor.Client.Ui.Framework;

/// <summary>The game's texts. The locale is taken from the system language at every start.</summary>
public sealed class LocalizationService : LocalizationData
{
    protected override string ChooseCurrentLocale() => SystemLanguage switch
    {
        ["ru", ..] => "ru_RU",
        ["fr", ..] => "fr_FR",
        ["de", ..] => "de_DE",
        ["it", ..] => "it_IT",
        ["ja", ..] => "ja_JP",
        ["ko", ..] => "ko_KR",
        ["pt", ..] => "pt_BR",
        ["es", ..] => "es_ES",
        ["zh", "CN" or "SG" or "Hans", ..] => "zh_CN",
        ["zh", ..] => "zh_TW",
        _ => DefaultLanguage,
    };
}
