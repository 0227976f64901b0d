/*
 * Shows the season's perk rewards in a row of fixed slots, ordered by level, with a placeholder in
 * each slot left over. Rebuild makes the row anew when the tab is enabled and on each
 * PerkAttachedSignal heard while it stays enabled, so no card has to be updated in place.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Perks;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The season's perks: which are active, and at which level each of the others unlocks.</summary>
public sealed class BattlePassPerksTab : TabContent
{
    public const int SupportedPerksCount = 4;

    [Dependency] private readonly PerksService _PerksService = null!;
    [Dependency] private readonly BattlePassService _BattlePassService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    private readonly IconButton _InfoButton;
    private readonly Row _PerksWidgetsRoot;

    public BattlePassPerksTab()
    {
        // Starts hidden, so the row is first built when the tab is opened.
        IsActive = false;
        Children =
        [
            _InfoButton = new IconButton("info") { Right = 0, Top = -80, Clicked = OpenInfo },
            _PerksWidgetsRoot = new Row { Inset = new Edges(0, Space.Inner, 0, 0), Gap = Space.Part },
        ];
    }

    protected override void OnCreated()
    {
        this.Inject();
        this.ListenWhileEnabled<PerkAttachedSignal>(_ => Rebuild());
    }

    /// <summary>
    /// Also catches up on perks attached while the tab was disabled and not listening.
    /// </summary>
    protected override void OnEnabled() => Rebuild();

    private static Plate ComingSoon() => new(Hue.Slate)
    {
        Grow = 1, Cut = 24,
        Children = [new Label("Menu/UI/Map/ComingSoon") { Colour = Hue.Fog }],
    };

    private void Rebuild()
    {
        var perks = _BattlePassService.AllCurrentSeasonRewards
            .Where(reward => _BattlePassService.GetRewardType(reward) == ItemType.Perk)
            .OrderBy(reward => reward.Level)
            .ToList();
        // Extra perks are only logged. The row still takes the first four, so of five perks the
        // one with the highest level is not shown.
        if (perks.Count > SupportedPerksCount)
            EngineLog.Error($"maximum supported perks count is {SupportedPerksCount}!");

        // With two perks, slots 2 and 3 get null and become placeholders.
        _PerksWidgetsRoot.Children = [.. Enumerable.Range(0, SupportedPerksCount).Select(slot => Card(perks.ElementAtOrDefault(slot)))];
    }

    /// <summary>
    /// A perk counts as active when its id is among the active perks, whatever the reward's level.
    /// </summary>
    private Element Card(BattlePassRewardDef? reward) => reward == null
        ? ComingSoon()
        : new PerkWidget(
            _BattlePassService.MakeWidgetData(reward).Descriptor,
            isActive: _PerksService.ActivePerks.Exists(perk => perk.PerkId == reward.ItemId),
            _PerksService.GetPerkParameterDescription(reward.ItemId),
            reward.Level);

    private void OpenInfo() => _UIWindowsService.OpenInfoWindow<PerksInfoWindowLayout>(_InfoButton);
}
