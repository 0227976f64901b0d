/*
 * Builds the card of one league from its data and its rank among the leagues. The constructor sets
 * everything that stays fixed, and UpdateStage then applies the player's rating to the stage
 * markers and the frame. It must be called again whenever the rating shown should change, as the
 * card doesn't listen for that itself.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;

namespace QV.UI.Menu.Leagues;

/// <summary>The card of one league: badge, name, minimum rating and stages.</summary>
public sealed class DivisionWidget : Element
{
    private const float CardWidth = 352, CardHeight = 672;

    [Dependency] private readonly ResourceCaches _ResourceCaches = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;
    [Dependency] private readonly UIWindowsService _WindowsService = null!;

    private readonly DivisionInfoData _league;
    private readonly List<LeageStageNumberWidget> _LeageStageNumbers;
    private readonly PlateFrame _currentFrame;

    /// <param name="rank">0 for the lowest league. Higher leagues have larger badges.</param>
    public DivisionWidget(DivisionInfoData league, int rank)
    {
        // Must come first, because the lines below already use the injected caches and the loader.
        ContainerHolder.Inject(this);
        var (metal, tint) = _ResourceCaches.LeagueThemeConfigs.GetValue(league.DivisionId)!;
        var sky = new Skyline(tint.Darker(.7f), Colour.Mix(tint, metal, .22f), Hue.Slate, Horizon: .4f - rank * .015f) { Cut = 24 };
        // Grows by 16 with each rank and stops at the card's width: 256 for rank 0, 336 for rank
        // 5, and 352 from rank 6 on.
        float badgeSize = Math.Min(256 + rank * 16, CardWidth);

        _league = league;
        _LeageStageNumbers = [.. league.Stages.Select((_, index) => league.CreateStageMarker(index))];
        Grow = 1;
        Children =
        [
            new Image(sky.Sized(CardWidth, CardHeight)) { Inset = 0, KeepsAspect = false },
            new Image(_ResourceLoader.LoadResource<Sprite>(Path.DivisionBadge(league.DivisionId)))
            {
                // Places the badge by its centre, which rises by 4 with each rank. Rank 0 gives
                // 232 - 128 = 104, and rank 6 gives 232 - 24 - 176 = 32.
                Top = 232 - rank * 4 - badgeSize / 2, Width = badgeSize, Height = badgeSize,
            },
            new IconButton("info", 48) { Right = Space.Part, Top = Space.Part, Clicked = OpenInfo },
            new Title(LocalizationKeys.GetDivisionKey(league.DivisionId))
            {
                Left = Space.Inner, Right = Space.Inner, Bottom = 172, Height = 72, Align = .5f,
            },
            new Row
            {
                Bottom = 132, Height = 40, Gap = Space.Inner,
                Children = [new Icon("trophy", 28) { Colour = metal }, new Label { Value = $"{league.MinimalRating.ToSpacedString()}+" }],
            },
            new Row { Bottom = Space.Panel, Gap = Space.Inner, Children = [.. _LeageStageNumbers] },
            _currentFrame = new PlateFrame(Hue.Gorse, 24),
        ];
    }

    public void UpdateStage(int curRating)
    {
        foreach (var stage in _LeageStageNumbers)
            stage.UpdateState(curRating);
        // Read after the loop, because UpdateState is what sets IsCurrent. The frame shows only on
        // the league that contains the rating.
        _currentFrame.IsActive = _LeageStageNumbers.Exists(stage => stage.IsCurrent);
    }

    private void OpenInfo() => _WindowsService.OpenInfoWindow<LeagueInfoWindowLayout>(this, new SetupDataContainer().Set(_league));
}
