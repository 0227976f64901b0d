using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The name, number, colour and pictures of the current season, or of this month's before the first one.</summary>
public sealed class SeasonLook(BattlePassService pass)
{
    /// <summary>The background of everything that needs the premium pass.</summary>
    public static readonly Colour PremiumGround = Colour.Mix(Hue.Peat, Hue.EmberDeep, .45f);

    private readonly int _month = pass.CurrentSeasonMonth;

    public string NameKey => LocalizationKeys.GetBattlePassSeasonName(_month);

    /// <summary>Three seasons share a name; this is 1 to 3 among them.</summary>
    public int Number => _month % 3 + 1;

    public Colour Colour => SeasonIcons.ColourOf(_month);

    public Sprite? Icon => BattlePassSeasonIconsConfig.Instance.GetSeasonIconName(pass.GetSeasonId(_month)) is { } name
        ? ContainerHolder.World.Resources.Load<Sprite>(Path.FindBattlePassSeasonIcon(name))
        : null;

    public Sprite Sky(Vector2 size, float horizon)
    {
        var glow = Colour.Mix(Colour, Hue.MereDeep, .5f).Darker(.1f);
        return new Skyline(Colour.Mix(Hue.MereDeep, glow, .3f).Darker(.7f), glow, Hue.Slate, horizon).Sized(size.X, size.Y);
    }
}
