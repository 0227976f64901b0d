using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Game.Leagues;

/// <summary>
/// A division's badge with its stage numeral. It can also fill in a name, a reward and a background placed by its owner. The home screen's
/// league button, which contains this badge, has the same name.
/// </summary>
public sealed class LeagueDisplayWidget : Element
{
    private const float LargeSize = 200;

    [Dependency] private readonly ResourceCaches _ResourceCaches = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly LeagueService _LeagueService = null!;

    private readonly Image _LeagueIconImage;
    private readonly Text _Number;
    private bool _Initialized;

    public LeagueDisplayWidget(float size)
    {
        bool isLarge = size >= LargeSize;
        Width = size;
        Height = size;
        Children =
        [
            _LeagueIconImage = new Image { Inset = 0 },
            new Plate(Hue.Bone)
            {
                Bottom = -2, Width = isLarge ? 56 : 44, Height = isLarge ? 40 : 30, Cut = 8, Round = 4, CatchesPointer = false,
                Children = [_Number = new Text(isLarge ? TextStyles.Label : TextStyles.Note) { Colour = Hue.Ink }],
            },
        ];
    }

    public Text? LeagueName { get; set; }

    /// <summary>Shows the most soft currency that a win pays.</summary>
    public Text? LeagueReward { get; set; }

    /// <summary>Shows the league's sky. It needs a fixed size.</summary>
    public Image? DivisionBackground { get; set; }

    public DivisionDef? Division { get; private set; }

    public void Setup(DivisionDef division)
    {
        if (!_Initialized)
            this.Inject();
        _Initialized = true;

        Division = division;
        _LeagueIconImage.Sprite = _ResourceLoaderService.LoadResource<Sprite>(Path.DivisionBadge(division.LeagueId));
        _Number.Value = _LeagueService.GetStageIndex(division).ToRomanString();
        LeagueName?.SetLocalized("{0} {1}", new LocalizedString(LocalizationKeys.GetDivisionKey(division.LeagueId)), _Number.Value);
        LeagueReward?.Number = _LeagueService.GetLeagueBaseReward(division).Count;
        if (DivisionBackground is { } background && _ResourceCaches.LeagueThemeConfigs.GetValue(division.LeagueId) is { } theme)
            background.Sprite = theme.Sky.Sized(background.Box.SizeDelta.X, background.Box.SizeDelta.Y);
    }
}
