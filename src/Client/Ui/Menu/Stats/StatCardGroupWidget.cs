using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;
using UI.Menu.StatsNew;

namespace UI.Menu.Stats.Widgets;

/// <summary>An item's stats as a grid of cards. Stats without a value are left out; cards are reused.</summary>
public sealed class StatCardGroupWidget : Element
{
    [Dependency] private readonly StatsDisplayService _StatsDisplayService = null!;

    private readonly List<DisplayStatWidget> _activeCards = [];
    private readonly FactTileStyle _style;
    private StatId[] _statIds = [];

    public StatCardGroupWidget(FactTileStyle style = FactTileStyle.Half)
    {
        _style = style;
        Flow = Flow.Grid(style switch { FactTileStyle.Narrow => 3, FactTileStyle.Half => 2, _ => 1 });
        Gap = style == FactTileStyle.Line ? 0 : Space.Inner;
    }

    /// <summary>Shows each value in the colour of its stat.</summary>
    public bool ColorText { get; init; }

    /// <summary>Overrides the height that goes with the style.</summary>
    public float? CardHeight { get; init; }

    /// <summary>Whether changed values count up or down instead of jumping. For showing the same item again.</summary>
    public bool RunsToNewValues { get; set; }

    public void SetStatsIds(StatId[] statIds) => _statIds = statIds;

    /// <summary>Shows the default stats of an item type.</summary>
    public void DisplayStats(ItemType itemType, StatsController statSource, StatsController? statSourceNext = null)
    {
        Initialize();
        SetStatsIds(_StatsDisplayService.GetItemTypeDefaultStatsToDisplay(itemType));
        DisplayStats(statSource, statSourceNext);
    }

    /// <param name="statSourceNext">The stats at the next level, if the gains are to be shown.</param>
    public void DisplayStats(StatsController statSource, StatsController? statSourceNext = null)
    {
        Initialize();
        int shown = 0;
        foreach (var statId in _statIds)
        {
            if (_StatsDisplayService.GetStatDisplay(statSource, statId) is not { Length: > 0 } display)
                continue;

            var card = GetCard(shown++);
            card.SetIcon(MenuIcons.OfStat(statId));
            card.SetName(LocalizationKeys.GetStatKey(statId));
            card.SetStatColor(ColorText ? _StatsDisplayService.GetStatColor(statId) : Hue.Bone);
            card.DisplayStats(display, RunsToNewValues);
            card.DisplayAddStat(
                statSourceNext == null ? null : _StatsDisplayService.GetStatDiffDisplay(statSource, statSourceNext, statId));
        }

        foreach (var (index, card) in _activeCards.Index())
            card.IsActive = index < shown;
    }

    private void Initialize()
    {
        if (_StatsDisplayService == null)
            this.Inject();
    }

    // Cards go in front of any fixed tiles that the owner has added.
    private DisplayStatWidget GetCard(int index)
    {
        if (index < _activeCards.Count)
            return _activeCards[index];

        var card = SceneObject.AddChild(new DisplayStatWidget(_style));
        card.SceneObject.Index = index;
        if (CardHeight is { } height)
            card.Height = height;

        _activeCards.Add(card);
        return card;
    }
}
