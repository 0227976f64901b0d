/*
 * Declares the game's resource caches as properties whose attributes name a folder and say whether
 * to load it on init. Load only calls the inherited Init, so the attributes are where a cache is
 * configured.
 */
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>The game's resource caches.</summary>
public sealed class ResourceCaches : ResourceCacheContainer, ILoadableService
{
    [ResourceCacheLoad("Prefabs/UI/Windows", loadOnInit: true)]
    public NameResourceCache<WindowBase> Windows { get; set; } = null!;

    [ResourceCacheLoad("Textures/Icons/BattlePassChallengeIcons", loadOnInit: true)]
    public SpriteAtlasCache BattlePassChallengeIcons { get; set; } = null!;

    [ResourceCacheLoad(NetworkProjectile.Folder, loadOnInit: false)]
    public NameResourceCache<NetworkProjectile> Projectiles { get; set; } = null!;

    [ResourceCacheLoad(InventoryItemWidgetBase.Folder, loadOnInit: true)]
    public NameResourceCache<InventoryItemWidgetBase> InventoryItemWidgetBig { get; set; } = null!;

    /// <summary>
    /// Names the same folder and element type as InventoryItemWidgetBig, so a change of that folder
    /// constant moves both.
    /// </summary>
    [ResourceCacheLoad(InventoryItemWidgetBase.Folder, loadOnInit: true)]
    public NameResourceCache<InventoryItemWidgetBase> InventoryItemWidgetSmall { get; set; } = null!;

    public void Load() => Init();
}
