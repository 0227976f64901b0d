using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using QV.UI;

namespace UI.Menu.VehicleManagement.Widgets;

/// <summary>The backdrop of the garage's screens: a turntable with an item on it or hovering above it, which a drag turns.</summary>
public abstract class ItemStage : Element, IPointerDrag, IPointerClick
{
    /// <summary>Degrees per canvas unit.</summary>
    private const float Sensitivity = .3f;

    private const float ViewTop = 96, ViewWidth = 1120, ViewHeight = 704, HoverY = 380;

    private readonly bool _hovers;
    private readonly Image _beam;
    private readonly VehiclePreviewRenderController _renderController;
    private ItemModelBuilder? _models;
    private string? _shownItem, _shownParts;

    protected ItemStage(bool hovers)
    {
        _hovers = hovers;
        Inset = 0;
        Children =
        [
            Stage = new PosterStage
            {
                Content =
                [
                    _beam = new Image(ShowStage.Beam) { Left = ShowStage.TableX - 420, Top = ShowStage.TableY - 396, IsActive = hovers },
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

    protected PosterStage Stage { get; }

    public virtual void Setup(InventoryItemDescriptor item) => Show(item, parts: "");

    void IPointerDrag.OnDrag(Pointer pointer) => _renderController.Yaw -= pointer.Delta.X / World.Screen.Scale * Sensitivity;

    void IPointerClick.OnPointerClick(Pointer pointer) => Clicked?.Invoke();

    /// <param name="parts">The visible parts on the item. The model is rebuilt only if they or the item have changed.</param>
    protected void Show(InventoryItemDescriptor item, string parts)
    {
        string? id = ItemPreviewService.GetItemPreviewId(item);
        if (id == _shownItem && parts == _shownParts)
            return;

        Stage.Poster = ShowStage.For(item.ItemDef.Rarity);
        _beam.Colour = Hue.Rarity(item.ItemDef.Rarity).Main;
        _models ??= new ItemModelBuilder();
        var room = _hovers ? new Vector2(860, 340) : new Vector2(940, 520);
        float anchorY = (_hovers ? HoverY : ShowStage.TableY) - ViewTop;
        _renderController.RenderSceneObject(_models.ConstructItem(item), id != _shownItem, room, anchor: _hovers ? .5f : 0, anchorY);
        _shownItem = id;
        _shownParts = parts;
    }
}
