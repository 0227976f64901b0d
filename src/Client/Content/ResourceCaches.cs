using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using QV.Gameplay.Weapons;
using QV.UI.Menu;

namespace Brakmoor.Client.Content;

/// <summary>The game's resource caches.</summary>
public sealed class ResourceCaches : ResourceCacheContainer, ILoadableService
{
    [ResourceCacheLoad("Prefabs/UI/Windows", loadOnInit: true)]
    public NameResourceCache<WindowBase> Windows { get; set; } = null!;

    [ResourceCacheLoad("Textures/Icons/BattlePassChallengeIcons", loadOnInit: true)]
    public SpriteAtlasCache BattlePassChallengeIcons { get; set; } = null!;

    [ResourceCacheLoad("Leagues/Division/Themes", loadOnInit: true)]
    public FallbackNameResourceCache<LeagueThemeConfig> LeagueThemeConfigs { get; set; } = null!;

    [ResourceCacheLoad(NetworkProjectile.Folder, loadOnInit: false)]
    public NameResourceCache<NetworkProjectile> Projectiles { get; set; } = null!;

    [ResourceCacheLoad(InventoryItemWidgetBase.Folder, loadOnInit: true)]
    public NameResourceCache<InventoryItemWidgetBase> InventoryItemWidgetBig { get; set; } = null!;

    [ResourceCacheLoad(InventoryItemWidgetBase.Folder, loadOnInit: true)]
    public NameResourceCache<InventoryItemWidgetBase> InventoryItemWidgetSmall { get; set; } = null!;

    [ResourceCacheLoad(RouletteItemWidget.Folder, loadOnInit: true)]
    public NameResourceCache<RouletteItemWidget> RouletteScrollWidget { get; set; } = null!;

    [ResourceCacheLoad($"{ChallengeInfoWidget.Folder}/{Ui.Menu.ChallengeDailyWidget.TemplateName}", loadOnInit: true)]
    public NameResourceCache<ChallengeInfoWidget> ChallengeDailyWidget { get; set; } = null!;

    [ResourceCacheLoad($"{ChallengeInfoWidget.Folder}/{Ui.Menu.ChallengeSeasonWidget.TemplateName}", loadOnInit: true)]
    public NameResourceCache<ChallengeInfoWidget> ChallengeSeasonWidget { get; set; } = null!;

    [ResourceCacheLoad($"{ChallengeInfoWidget.Folder}/{ChallengeHost.TemplateName}", loadOnInit: true)]
    public NameResourceCache<ChallengeHost> ChallengeSeasonHost { get; set; } = null!;

    [ResourceCacheLoad($"{ChallengeInfoWidget.Folder}/{ChallengeUnavailableGroup.TemplateName}", loadOnInit: true)]
    public NameResourceCache<ChallengeUnavailableGroup> EpicChallengeUnavailableGroup { get; set; } = null!;

    [ResourceCacheLoad(DialogConfig.Folder, loadOnInit: false)]
    public NameResourceCache<DialogConfig> Dialogs { get; set; } = null!;

    [ResourceCacheLoad(GestureHint.Folder, loadOnInit: false)]
    public NameResourceCache<GestureHint> Gestures { get; set; } = null!;

    [ResourceCacheLoad(TextHintConfig.Folder, loadOnInit: false)]
    public NameResourceCache<TextHintConfig> TextHints { get; set; } = null!;

    /// <summary>Also registers the windows' cache by itself, for the window service, which must not know the game's other caches.</summary>
    public void Load()
    {
        Init();
        ContainerHolder.Container.RegisterInstance(Windows);
    }
}
