/*
 * Fills the home tile with the player's league badge and rating, reads both from the league
 * service, and refreshes them when either the league or the rating changes.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;

namespace QV.UI.Menu.Leagues;

/// <summary>The home screen's league button: the player's division, with its badge, and rating.</summary>
public sealed class LeagueDisplayWidget : HomeTile
{
    [Dependency] private readonly LeagueService _LeagueService = null!;

    /// <summary>
    /// The namespace is written out because the short name would mean this class itself.
    /// </summary>
    private readonly Game.Leagues.LeagueDisplayWidget _DisplayWidget = new(PictureSize - 12);
    private readonly Note _UIText = new();

    public LeagueDisplayWidget()
    {
        // The inner widget is given the tile's own title and sky, so its Setup fills those too.
        _DisplayWidget.LeagueName = Title;
        _DisplayWidget.DivisionBackground = Sky;
        Picture.Children = [_DisplayWidget];
        Detail.Children = [new Icon("trophy", 22) { Colour = Hue.Gorse }, _UIText];
        Clicked = () => Open(nameof(LeaguePanel));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Listen<LeagueIdChangedSignal>(_ => Refresh());
        this.Listen<LeagueRatingChangedSignal>(_ => Refresh());
    }

    protected override void Refresh()
    {
        _UIText.Number = _LeagueService.CurrentRating;
        // If the current league has no definition, the badge keeps its last state, while the
        // rating is still updated.
        if (_LeagueService.GetLeagueDef(_LeagueService.CurrentLeagueId) is { } division)
            _DisplayWidget.Setup(division);
    }
}
