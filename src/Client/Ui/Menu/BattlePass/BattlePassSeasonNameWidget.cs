/*
 * Writes the season's name and number into two centred labels, taking both from a SeasonLook on
 * creation and at each season change. The labels are filled even without a season, but are then
 * inactive.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The season's name and number; hidden before the first season.</summary>
public sealed class BattlePassSeasonNameWidget : Column
{
    [Dependency] private readonly BattlePassService _BattlePassService = null!;

    private readonly Text SeasonTypeLabel, SeasonNumberLabel;

    public BattlePassSeasonNameWidget() =>
        Children = [SeasonTypeLabel = new Heading { Height = 44, Align = .5f }, SeasonNumberLabel = new Note { Align = .5f }];

    protected override void OnCreated()
    {
        this.Inject();
        this.Listen<BattlePassSeasonChangedSignal>(_ => Refresh());
        Refresh();
    }

    private void Refresh()
    {
        var season = new SeasonLook(_BattlePassService);
        // BattlePassButton shows its locked column under the opposite condition, so its two texts
        // never appear together.
        SeasonTypeLabel.IsActive = SeasonNumberLabel.IsActive = _BattlePassService.HasSeason;
        SeasonTypeLabel.SetLocalized(season.NameKey);
        SeasonNumberLabel.SetLocalized(LocalizationKeys.BattlePassSeasonNumber(), season.Number);
    }
}
