/*
 * Builds the perks page from a layout that supplies the title and a content that supplies the
 * picture and text. Each has its own nested `SetupData` and its own fallbacks, so a caller can
 * replace the title, the body or both.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>The page that explains perks. With setup data it shows any title, picture and text.</summary>
public sealed class PerksInfoWindowLayout : InfoLayoutBase
{
    /// <summary>
    /// Missing data and a null `TitleKey` both lead to the standard title.
    /// </summary>
    protected override string TitleKey => Container.Get<SetupData>()?.TitleKey ?? "BattlePass/Perks/Title";

    public override Type GetContentType() => typeof(PerksInfoWindowContent);

    public sealed record SetupData(string? TitleKey);
}

/// <summary>The picture and text of the perks page.</summary>
public sealed class PerksInfoWindowContent : InfoWindowContentBase
{
    [Dependency] private readonly ILocalization _Localization = null!;

    private readonly Image _icon;
    private readonly Body _text;

    public PerksInfoWindowContent()
    {
        Picture = _icon = new Image { Width = 248, Height = 248 };
        Children = [_text = new Body()];
    }

    public override void Setup(SetupDataContainer container)
    {
        var data = container.Get<SetupData>();
        // The picture falls back separately, so custom text with a null `Icon` still gets the
        // standard picture.
        _icon.Sprite = data?.Icon ?? PerkPictures.Pass;
        _text.Value = data?.Text(_Localization) ?? _Localization.Get("Menu/InformationWindow/Perks/Description");
    }

    public sealed record SetupData(Func<ILocalization, string> Text, Sprite? Icon);
}
