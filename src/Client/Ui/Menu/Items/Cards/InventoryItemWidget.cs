/*
 * Builds the inventory card once, in a big or a small version, and refills it through Setup
 * whenever its data changes. Setup resolves a shard to its item and then decides from three things
 * what to show: whether it is a shard, whether the host's `Look` asks for loot, and whether the
 * card is big. Names, icons and stats come from the resolved item, but shard counts come from the
 * descriptor that was passed in. SetColors, SetEnergy and ShowNeededSlot finish the card, and an
 * upgrade signal for the same item runs Setup again.
 */
using Assets.Scripts.UI.Menu;
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Shards;
using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;
using QV.UI.ItemWidget;

namespace QV.UI.Menu;

/// <summary>The card of a vehicle, a part or their shards. The line at its foot fills with the item's level.</summary>
public sealed class InventoryItemWidget : InventoryItemWidgetBase
{
    [Dependency] private readonly RarityColorConfig _RarityColorConfig = null!;
    [Dependency] private readonly IStatsService _StatsService = null!;
    [Dependency] private readonly ShardsService _ShardsService = null!;
    [Dependency] private readonly VehicleManagementService _VehicleManagementService = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly List<WeaponSlotDef> _WeaponSlotDefs = null!;
    [Dependency] private readonly Dictionary<string, ItemDef> _ItemDefs = null!;

    /// <summary>
    /// Fixed at construction, it governs sizes and also which details Setup has room for.
    /// </summary>
    private readonly bool _isBig;
    private readonly CardGround _ground;
    private readonly Image _emblem;
    private readonly ItemPreviewWidget _preview;
    private readonly Icon _TypeImage;
    private readonly WeaponTypeWidget _slotType;
    private readonly Row _battleForce, _lowerRow, _LevelContainer;
    private readonly Text _BattleForceText, _levelText, _amount;
    private readonly Note _neededSlot;
    private readonly CardName _name;
    private readonly Stars _StarsGroup;
    private readonly CardChip _energy, _shards;
    private readonly CardMarks _marks;

    private InventoryItemWidget(bool isBig)
    {
        float margin = isBig ? 16 : 10, iconSize = isBig ? 32 : 24, foot = isBig ? 56 : 44;
        _isBig = isBig;
        _marks = new CardMarks(isBig);
        // Created apart from the tree below, because its parent depends on the size of the card.
        _shards = new CardChip("shard");
        Children =
        [
            _ground = new CardGround { Inset = 0, FootHeight = foot },
            new Element
            {
                Inset = new Edges(margin, isBig ? 4 : 5, margin, foot - (isBig ? 8 : 1)),
                Children = [_emblem = new Image { Inset = (0, isBig ? 10 : 2) }, _preview = new ItemPreviewWidget()],
            },
            new Row
            {
                Left = margin, Right = margin, Top = margin - 4, Height = iconSize + 8, Gap = isBig ? 6 : 1,
                Children =
                [
                    _TypeImage = new Icon(size: iconSize) { Halo = Hue.Halo },
                    _slotType = new WeaponTypeWidget(iconSize - 2),
                    new Element { Grow = 1 },
                    _battleForce = new Row
                    {
                        Gap = isBig ? 6 : 2, Padding = new Edges(0, 0, 2, 0),
                        Children =
                        [
                            new Icon(MenuIcons.Rating, isBig ? 22 : 16) { Colour = Hue.Fog, Halo = Hue.Halo },
                            _BattleForceText = new Note { Style = isBig ? TextStyles.Callout : TextStyles.Note, Halo = Hue.Halo },
                        ],
                    },
                    _marks.InfoIcon,
                    _marks.EquippedMark,
                    _marks.BadgeRoom,
                ],
            },
            _lowerRow = new Row
            {
                Left = isBig ? margin : 8, Right = isBig ? 12 : 4, Bottom = foot + 2, Height = 32, Gap = 4,
                Children = [_StarsGroup = new Stars(3, isBig ? 24 : 16), new Element { Grow = 1 }, _energy = new CardChip("energy")],
            },
            _neededSlot = new Note { Left = Space.Inner, Right = Space.Inner, Bottom = foot + 4, Align = .5f, Halo = Hue.Halo },
            new Row
            {
                Left = margin, Right = isBig ? margin + 2 : Space.Inner, Gap = isBig ? Space.Inner : 4,
                Bottom = CardGround.LineHeight, Height = foot - CardGround.LineHeight,
                Children =
                [
                    _name = new CardName(isBig ? TextStyles.Label : TextStyles.Note, twoLineSize: isBig ? 22 : 17) { Grow = 1 },
                    _LevelContainer = new Row
                    {
                        Gap = 4,
                        Children =
                        [
                            new Note("Menu/UI/Item/LevelShort") { Colour = Hue.Fog, IsActive = isBig },
                            _levelText = new Label { Style = isBig ? TextStyles.Label : TextStyles.Callout },
                        ],
                    },
                    _amount = new Label { Style = isBig ? TextStyles.Label : TextStyles.Callout, ForceCase = CapsMode.None },
                ],
            },
        ];

        // A small card has no room for the count beside the name.
        if (isBig)
            _name.SceneObject.Parent!.AddChild(_shards);
        else
            _lowerRow.SceneObject.AddChild(_shards).SceneObject.Index = 0;
    }

    /// <summary>
    /// On a big loot card the amount text in the foot carries the shard count. SetColors checks
    /// this too, so that the chip does not repeat the number.
    /// </summary>
    private bool ShowsShardsAsAmount => Look.IsLoot && _isBig;

    /// <summary>
    /// A card can be set up again with a different item, so the optional parts are switched off
    /// here as well as on.
    /// </summary>
    public override void Setup(InventoryItemWidgetData data)
    {
        base.Setup(data);
        var item = _ShardsService.ResolveShard(data.Descriptor);
        // For anything but a shard, ResolveShard gives back the descriptor it was passed, so a
        // different one means a shard.
        bool isShard = item != data.Descriptor, isUpgradable = item.MaxTier > 0 && !Look.IsLoot;
        // Left null on loot cards, which hides the energy chip and gives the slot icon no weapon
        // type.
        var weapon = Look.IsLoot ? null : item.GetUpgradeableDef as WeaponDef;

        _preview.Setup(item);
        ScalePrecookedPreview(_preview, item.ItemDef.ItemType);
        _name.Show(LocalizationKeys.GetItemNameKey(item.ItemDef));
        // Only loot shards get the shard icon; elsewhere a shard shows the kind of item it
        // assembles into.
        _TypeImage.Image = isShard && Look.IsLoot ? "shard" : ItemKind.Of(item.ItemDef).Icon;
        _slotType.Setup(weapon?.WeaponType ?? WeaponSlotType.None);
        _marks.Show(Look, data.ShowInfo);

        // Shards have no tier, and their number needs the room on a small card.
        _StarsGroup.IsActive = isUpgradable && (_isBig || !isShard);
        _StarsGroup.Count = item.CurrentTier;
        _battleForce.IsActive = isUpgradable;
        if (isUpgradable)
            _BattleForceText.Value = ((int)GetBattleForce(item, data.ShowAssembledRP)).ToSpacedString();

        // A single whole item shows no amount. The value below uses the original descriptor, since
        // the resolved item's count is not the number of shards.
        _amount.IsActive = isShard ? ShowsShardsAsAmount : item.Count > 1;
        _amount.Value = "x" + data.Descriptor.Count.ToCleverSymbolString();

        // Beside goods, whose names are centred.
        _name.Align = Look.IsLoot && !_amount.IsActive ? .5f : 0;
        // The level and the amount share the end of the foot, so a stack of several items shows
        // its amount instead of a level.
        _LevelContainer.IsActive = isUpgradable && !isShard && !_amount.IsActive;
        _levelText.Number = item.Level;
        // Loot and items without levels get a full line, and testing for zero first also keeps the
        // division valid. Other shards get an empty line. Level 3 of 12 fills .25, which needs the
        // cast, as integer division would give 0.
        _ground.LineFill = Look.IsLoot || item.MaxLevel == 0 ? 1 : isShard ? 0 : (float)item.Level / item.MaxLevel;
        // A null count tells SetColors that the item is whole.
        SetColors(item.ItemDef.Rarity, isShard ? data.Descriptor.Count : null);
        SetEnergy(weapon, data);
        // The definition is looked up again because `weapon` is null on loot cards, the only ones
        // that show this note.
        ShowNeededSlot(Look.IsLoot && _isBig && !isShard ? item.GetUpgradeableDef as WeaponDef : null);
    }

    protected override void Init() => this.ListenWhileEnabled<ItemUpgradedSignal>(OnItemUpgraded);

    /// <summary>
    /// Counts below 1000 are written out. From there on they are divided by 1000 with the decimals
    /// kept, so 1500 becomes 1.5K and 1234 becomes 1.234K, with the decimal separator of the
    /// current culture.
    /// </summary>
    private static string ShortenShardCount(int count) => count < 1000 ? $"{count}" : $"{count / 1000f}K";

    /// <summary>
    /// The constructor is private, so cards are made from this template or the small one, and the
    /// size is settled by the template's name.
    /// </summary>
    [Template($"{Folder}/{ItemWidgetConstructionService.ItemWidgetBigName}")]
    private static InventoryItemWidget Big() => new(isBig: true);

    [Template($"{Folder}/{ItemWidgetConstructionService.ItemWidgetSmallName}")]
    private static InventoryItemWidget Small() => new(isBig: false);

    private void SetColors(int rarity, int? shardCount)
    {
        var (_, main, deep) = _RarityColorConfig.GetRarityColors(rarity);
        // Hidden first, because Show is what activates the chip again for shards.
        _shards.IsActive = false;
        if (shardCount is { } count && !ShowsShardsAsAmount)
            _shards.Show(ShortenShardCount(count), main, Hue.Ink);

        if (shardCount != null && !Look.IsLoot)
        {
            // Shards outside loot get a neutral ground in place of their rarity's colours. Both
            // line colours are equal, so the line looks the same whatever its fill.
            _ground.Shading = (Colour.Mix(Hue.Iron, Hue.Steel, .45f), Colour.Mix(Hue.Iron, Hue.Steel, .2f));
            _ground.Line = (Hue.Steel, Hue.Steel);
        }
        else
        {
            _ground.SetColours(main, deep);
        }

        // The emblem tells shards from whole items even on loot cards, where the ground does not,
        // and it keeps the rarity's colour in both cases.
        _emblem.Sprite = shardCount == null ? ItemGrounds.Whole : ItemGrounds.Broken;
        _emblem.Colour = _TypeImage.Colour = main;
    }

    private void SetEnergy(WeaponDef? weapon, InventoryItemWidgetData data)
    {
        _energy.IsActive = weapon != null;
        if (weapon == null)
            return;

        // Three states: null when the data does not ask for the check, which gives neutral
        // colours; false turns the ground rust; true turns only the ink to the success colour.
        bool? fits = data.ShowCanBeEquipedInfo ? data.CanBeEquiped : null;
        _energy.Show(weapon.EnergyCost.ToSpacedString(), fits == false ? Hue.RustDeep : Hue.Halo, fits == true ? Hue.Success : Hue.Bone);
    }

    /// <summary>The vehicle that the garage opens on may have no slot for a new weapon, and does not list it then.</summary>
    private void ShowNeededSlot(WeaponDef? weapon)
    {
        _neededSlot.IsActive = weapon != null;
        if (weapon != null)
            _neededSlot.SetLocalized(LocalizationKeys.GetNeededSlotKey(weapon.WeaponType));
    }

    /// <summary>
    /// Starts from the item's own stats. If parts are wanted and the item is a chassis, theirs are
    /// added as children before the total is taken, so the rating covers the assembled vehicle.
    /// </summary>
    private float GetBattleForce(InventoryItemDescriptor item, bool includesParts)
    {
        var stats = _StatsService.CreateStatsController(item.GetStats());
        if (includesParts && item.GetUpgradeableDef is ChassisDef chassis)
            stats.AddChildren(GetParts(item, chassis).Select(part => _StatsService.CreateStatsController(part)));

        return stats.GetBattleForce();
    }

    /// <summary>The parts on an owned vehicle, or those that a new one comes with.</summary>
    private IEnumerable<StatsDescriptor> GetParts(InventoryItemDescriptor item, ChassisDef chassis)
    {
        // The lookup is by the item's id; a vehicle that is not found is rated with its default
        // parts.
        if (_VehicleManagementService.GetVehicleDescriptor(item.Id) is { } vehicle)
        {
            // States can be null, and OfType drops those before they are converted.
            IInventoryState?[] parts = [vehicle.SuspensionState, .. vehicle.WeaponStates, .. vehicle.AbilitiesStates];
            return parts.OfType<IInventoryState>().Select(part => part.ToStatsDescriptor());
        }

        // Takes the default weapon of each slot on this chassis, then the default suspension, and
        // drops ids without a definition. Repeated ids are kept, so two slots with the same
        // default weapon count it twice.
        return _WeaponSlotDefs.Where(slot => slot.ChassisId == chassis.Id).Select(slot => slot.DefaultWeaponId)
            .Append(chassis.DefaultSuspensionId)
            .Where(_ItemDefs.ContainsKey)
            .Select(partId => _ItemsService.GetItemDescriptor(partId, count: 1).GetStats());
    }

    private void OnItemUpgraded(ItemUpgradedSignal signal)
    {
        // Every card that is listening gets the signal, so failed upgrades, cards without data and
        // upgrades of other items are passed over.
        if (!signal.Result.Success || Data == null || Data.Descriptor.Id != signal.Result.OwnedId)
            return;

        // The descriptor has to be refreshed first, as Setup reads the level, tier and stats from
        // it.
        _ItemsService.UpdateDescriptorState(Data.Descriptor);
        Setup(Data);
    }
}
