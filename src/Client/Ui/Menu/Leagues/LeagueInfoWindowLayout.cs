/*
 * Builds the information page of one league, opened from its card. The layout supplies the title,
 * the background and the line about the player's progress, and names the content type. The content
 * fills in the badge, the range of ratings and a row for each stage. All of it depends on a
 * DivisionInfoData in the setup container, and the player's rating is read from the league
 * service.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu.Leagues;

/// <summary>The page of one league: its range of ratings, and what a win pays on each stage.</summary>
public sealed class LeagueInfoWindowLayout : InfoLayoutBase
{
    [Dependency] private readonly LeagueService _LeagueService = null!;
    [Dependency] private readonly ResourceCaches _ResourceCaches = null!;

    protected override string TitleKey => LocalizationKeys.GetDivisionKey(League.DivisionId);

    /// <summary>
    /// The container must hold the league before any other member here is used, since the title,
    /// background and line all read it.
    /// </summary>
    private DivisionInfoData League => Container.Get<DivisionInfoData>()!;

    public override void SetupBackground() => Refs.SetBackground(_ResourceCaches.LeagueThemeConfigs.GetValue(League.DivisionId)!.CardTint);

    public override void SetupLine()
    {
        // The highest league has no maximum, and a comparison with null is false, so it never
        // counts as passed. With a maximum of 500, a rating of 499 has not passed the league and
        // 500 has.
        bool isPassed = _LeagueService.CurrentRating >= League.MaximumRating;
        Refs.SetLine(isPassed ? Hue.Lichen : Hue.Fog, _Localization.Get(isPassed ? "Leagues/Info/Passed" : "Leagues/Info/NotPassed"));
    }

    public override Type GetContentType() => typeof(LeagueInfoWindowContent);
}

/// <summary>The badge and the stages of the league page.</summary>
public sealed class LeagueInfoWindowContent : InfoWindowContentBase
{
    [Dependency] private readonly LeagueService _LeagueService = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;

    private readonly Image _badge;
    private readonly Label _range;
    private readonly Column _rewards;

    public LeagueInfoWindowContent()
    {
        Picture = _badge = new Image { Width = 264, Height = 264 };
        Children =
        [
            new Row
            {
                Gap = Space.Inner,
                Children =
                [
                    new Icon("trophy", 28) { Colour = Hue.Gorse },
                    _range = new Label { Grow = 1 },
                    new Note("Leagues/Info/Reward") { Colour = Hue.Fog },
                ],
            },
            _rewards = new Column { Gap = Space.Inner },
        ];
    }

    /// <summary>
    /// Everything that depends on the league is set here, as the constructor only lays out empty
    /// elements. The rows are replaced as a whole, so a second call leaves none of the earlier
    /// league's.
    /// </summary>
    public override void Setup(SetupDataContainer container)
    {
        var league = container.Get<DivisionInfoData>()!;
        string from = league.MinimalRating.ToSpacedString();
        _badge.Sprite = _ResourceLoader.LoadResource<Sprite>(Path.DivisionBadge(league.DivisionId));
        // The upper end is the rating at which the next league starts. The highest league has none
        // and shows only its minimum with a plus.
        _range.Value = league.MaximumRating is { } to ? $"{from} – {to.ToSpacedString()}" : $"{from}+";
        _rewards.Children = [.. league.Stages.Select((_, index) => new LeagueRewardItem(league, index, _LeagueService))];
    }
}

/// <summary>One stage on the league page: its numeral, the rating at which it starts, and its reward.</summary>
public sealed class LeagueRewardItem : Row
{
    public LeagueRewardItem(DivisionInfoData league, int index, LeagueService leagues)
    {
        var stage = league.Stages[index];
        var marker = league.CreateStageMarker(index);
        // The marker is coloured once, with the rating at the time the row is built. A later
        // change shows only after the content is set up again.
        marker.UpdateState(leagues.CurrentRating);
        Gap = Space.Part;
        Children =
        [
            marker,
            new Label { Value = $"{stage.RequiredPoints.ToSpacedString()}+", Grow = 1 },
            new Icon("soft") { Colour = Hue.Brass },
            new Label { Number = leagues.GetLeagueBaseReward(stage).Count },
        ];
    }
}
