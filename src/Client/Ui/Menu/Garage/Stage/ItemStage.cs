using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using QV.UI;
using QV.UI.Menu;

namespace UI.Menu.VehicleManagement.Widgets;

/// <summary>The backdrop of the garage's screens: a turntable with a vehicle or part on it, which a drag turns.</summary>
public sealed class ItemStage : Element, IPointerDrag, IPointerClick
{
    /// <summary>Degrees per canvas unit.</summary>
    private const float Sensitivity = .3f;

    private const float ViewTop = 96, ViewWidth = 1120, ViewHeight = 704, HoverY = 380;

    private readonly PosterStage _stage;
    private readonly Image _beam;
    private readonly ItemPreviewWidget _picture;
    private readonly VehiclePreviewRenderController _renderController;
    private ItemModelBuilder? _models;
    private string? _shownItem, _shownParts;

    public ItemStage()
    {
        Inset = 0;
        Children =
        [
            _stage = new PosterStage
            {
                Content =
                [
                    _beam = new Image(ShowStage.Beam) { Left = ShowStage.TableX - 420, Top = ShowStage.TableY - 396, IsActive = false },
                    _picture = new ItemPreviewWidget { Left = ShowStage.TableX - 280, Top = 130, Width = 560, Height = 560 },
                    _renderController = new VehiclePreviewRenderController
                    {
                        Left = ShowStage.TableX - ViewWidth / 2, Top = ViewTop, Width = ViewWidth, Height = ViewHeight,
                    },
                ],
            },
        ];
    }

    /// <summary>A click that was not a drag.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Shows an owned vehicle with its parts. The model is rebuilt only if a visible part has changed.</summary>
    public void Setup(VehicleDescriptor vehicle) => Show(
        new InventoryItemDescriptor(vehicle.State, equipped: null),
        string.Join(' ', vehicle.WeaponDefs.Select(weapon => weapon?.Id).Append(vehicle.SuspensionDef?.Id)));

    public void Setup(InventoryItemDescriptor part) => Show(part, parts: "");

    void IPointerDrag.OnDrag(Pointer pointer) => _renderController.Yaw -= pointer.Delta.X / World.Screen.Scale * Sensitivity;

    void IPointerClick.OnPointerClick(Pointer pointer) => Clicked?.Invoke();

    private void Show(InventoryItemDescriptor item, string parts)
    {
        string? id = ItemPreviewService.GetItemPreviewId(item);
        if (id == _shownItem && parts == _shownParts)
            return;

        var type = item.ItemDef.ItemType;
        bool hovers = type is ItemType.Weapon or ItemType.Ability;
        _stage.Poster = ShowStage.For(item.ItemDef.Rarity);
        _beam.IsActive = hovers;
        _beam.Colour = Hue.Rarity(item.ItemDef.Rarity).Main;
        _picture.IsActive = type == ItemType.Ability;
        if (_picture.IsActive)
            _picture.Setup(item);

        _models ??= new ItemModelBuilder();
        var room = hovers ? new Vector2(860, 340) : new Vector2(940, 520);
        float anchorY = (hovers ? HoverY : ShowStage.TableY) - ViewTop;
        _renderController.RenderSceneObject(_models.ConstructItem(item), id != _shownItem, room, anchor: hovers ? .5f : 0, anchorY);
        _shownItem = id;
        _shownParts = parts;
    }
}
