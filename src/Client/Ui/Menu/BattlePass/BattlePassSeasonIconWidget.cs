/*
 * Draws the season's sky across the whole widget with the season icon above it. Both images start
 * without a sprite; Refresh takes the sprites from a SeasonLook once the service is injected, and
 * again whenever the season changes.
 */
using Brakmoor.Client.Features;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The season's medallion in front of its sky.</summary>
public sealed class BattlePassSeasonIconWidget : Element
{
    [Dependency] private readonly BattlePassService _BattlePassService = null!;

    /// <summary>
    /// Kept from the constructor because Refresh asks for a sky of exactly this size for each
    /// season.
    /// </summary>
    private readonly Vector2 _size;
    private readonly Image _sky;

    public BattlePassSeasonIconWidget(float width, float height, float iconSize, float iconTop)
    {
        _size = new Vector2(width, height);
        IsFree = true;
        Top = 0;
        Width = width;
        Height = height;
        Children = [_sky = new Image { Inset = 0, KeepsAspect = false }, SeasonIcon = new Image { Top = iconTop, Width = iconSize, Height = iconSize }];
    }

    public Image SeasonIcon { get; }

    protected override void OnCreated()
    {
        this.Inject();
        this.Listen<BattlePassSeasonChangedSignal>(_ => Refresh());
        Refresh();
    }

    private void Refresh()
    {
        var season = new SeasonLook(_BattlePassService);
        _sky.Sprite = season.Sky(_size, horizon: .62f);
        SeasonIcon.Sprite = season.Icon;
    }
}
