/*
 * Shows a passive ability as a page made of a layout and its content, which read separate records
 * from the same container. The layout takes the title and lock status from `SetupData`, the
 * content takes the icon, text and colour from `SetupInfo`, and the caller has to supply both.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>The page of a passive ability. Its ribbon says whether the ability is active.</summary>
public sealed class PassiveAbilityInfoWindowLayout : InfoLayoutBase
{
    protected override string TitleKey => Ability.TitleLocalizationKey;

    private SetupData Ability => Container.Get<SetupData>();

    /// <summary>
    /// The colour comes from the content's record, so the backdrop is tinted with the same colour
    /// as the plate under the icon.
    /// </summary>
    public override void SetupBackground() =>
        Refs.SetBackground(Colour.Mix(Container.Get<PassiveAbilityWindowContent.SetupInfo>().Color, Hue.Ink, .55f));

    public override void SetupLine()
    {
        // `RequiredTier` is read only while the ability is locked, where it is formatted into the
        // ribbon's text.
        if (Ability.IsLocked)
            Refs.SetLine(Hue.RustDeep, _Localization.Format(LocalizationKeys.Tier2Required, Ability.RequiredTier), "lock");
        else
            Refs.SetLine(Hue.LichenDeep, _Localization.Get("PassiveAbilities/StatusActiveText"), "check");
    }

    public override Type GetContentType() => typeof(PassiveAbilityWindowContent);

    public readonly record struct SetupData(string TitleLocalizationKey, bool IsLocked, int RequiredTier);
}

/// <summary>A passive ability's icon and description.</summary>
public sealed class PassiveAbilityWindowContent : InfoWindowContentBase
{
    private readonly Plate _underlay;
    private readonly Icon _icon = new(size: 128) { Colour = Hue.Ink };
    private readonly Body _description;

    public PassiveAbilityWindowContent()
    {
        Picture = _underlay = new Plate(Hue.Bone) { Width = 176, Height = 176, Cut = 24, Children = [_icon] };
        Children = [_description = new Body()];
    }

    public override void Setup(SetupDataContainer container)
    {
        // The text is assigned as it stands, whereas the layout's title is a key.
        var info = container.Get<SetupInfo>();
        _icon.Image = info.Icon;
        _underlay.Colour = info.Color;
        _description.Value = info.Destription;
    }

    /// <param name="Destription">Already localized.</param>
    public readonly record struct SetupInfo(string Icon, string Destription, Colour Color);
}
