/*
 * Turns passive abilities into cards and opens an information window for them. Setup injects the
 * dependencies if need be, then matches cards to abilities; MakeData gathers the texts, icon,
 * colour and lock state for each card. The option fixed in the constructor decides the second line
 * and whether there is an info button, whose click leads to Explain.
 */
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>What the second line of a passive ability's card says.</summary>
public enum BottomLineContentOptions { None = 0, Source = 1, Description = 2, LockOpen = 3 }

/// <summary>A list of passive abilities, hidden while it is empty. Cards are reused.</summary>
public sealed class PassiveAbilityWidgetGroup : Column
{
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly PassiveAbilityColorConfig _PassiveAbilityColorConfig = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    private readonly BottomLineContentOptions _bottomLine;
    private readonly List<PassiveAbilityWidget> _cards = [];

    public PassiveAbilityWidgetGroup(BottomLineContentOptions bottomLine = BottomLineContentOptions.Source)
    {
        _bottomLine = bottomLine;
        Gap = Space.Inner;
    }

    public void Setup(IReadOnlyList<PassiveAbilityInfo> abilities)
    {
        // MakeData needs the injected services, so this has to come before the cards are filled.
        // Later calls find them set and skip it.
        if (_Localization == null)
            this.Inject();

        _cards.ShowEach(abilities, () => SceneObject.AddChild(new PassiveAbilityWidget()), (card, info) => card.Setup(MakeData(info)));
        IsActive = abilities.Count > 0;
    }

    // A card that already shows the description needs no info button.
    private PassiveAbilityWidgetData MakeData(PassiveAbilityInfo info) => new(
        _Localization.Get(LocalizationKeys.GetPassiveAbilityNameKey(info.PassiveAbilityId)),
        GetDecription(info),
        MenuIcons.OfPassive(info.PassiveAbilityId),
        _PassiveAbilityColorConfig.GetPassiveAbilityColor(info.PassiveAbilityId),
        ShowLock: !info.IsUnlocked,
        _bottomLine == BottomLineContentOptions.Description ? null : () => Explain(info));

    /// <summary>
    /// With Description, an unlocked ability shows its description alone, while a locked one has
    /// the required tier put before it, parted by a dot. None gives an empty line, but the card
    /// keeps its info button.
    /// </summary>
    private string GetDecription(PassiveAbilityInfo info) => _bottomLine switch
    {
        BottomLineContentOptions.Source => _Localization.Get(LocalizationKeys.ClassPassiveAbility(info.SourceType)),
        BottomLineContentOptions.Description => info.IsUnlocked ? Describe(info) : $"{GetStatus(info)} · {Describe(info)}",
        BottomLineContentOptions.LockOpen => GetStatus(info),
        _ => "",
    };

    private string Describe(PassiveAbilityInfo info) =>
        _Localization.Get(LocalizationKeys.GetPassiveAbilityDescriptionKey(info.PassiveAbilityId));

    /// <summary>
    /// The colour tags are part of the text, so the status stands out from a description that
    /// follows it on the same line.
    /// </summary>
    private string GetStatus(PassiveAbilityInfo info) => info.IsUnlocked
        ? $"<color=success>{_Localization.Get("PassiveAbilities/StatusActiveText")}</color>"
        : $"<color=warning>{_Localization.Format(LocalizationKeys.Tier2Required, info.PassiveAbilityTier)}</color>";

    private void Explain(PassiveAbilityInfo info)
    {
        // Built again to get the same icon, lock state and plaque colour as the card. The
        // description is fetched apart from it, because the card's second line may hold the source
        // or the status instead.
        var card = MakeData(info);
        string titleKey = LocalizationKeys.GetPassiveAbilityNameKey(info.PassiveAbilityId);
        var data = new SetupDataContainer()
            .Set(new PassiveAbilityInfoWindowLayout.SetupData(titleKey, card.ShowLock, info.PassiveAbilityTier))
            .Set(new PassiveAbilityWindowContent.SetupInfo(card.Icon, Describe(info), card.IconPlaqueColor));
        // The container carries two sets of data, one for the window's layout with title, lock and
        // tier, and one for its content with icon, description and colour.
        _UIWindowsService.OpenInfoWindow<PassiveAbilityInfoWindowLayout>(origin: this, data);
    }
}
