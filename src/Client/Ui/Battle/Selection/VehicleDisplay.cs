using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The card of a vehicle that can be taken into the battle, until it is lost.</summary>
public sealed class VehicleDisplay : Card
{
    private const float DesaturateAmount = 0.9f;

    private readonly CanvasGroup _colours = new();
    private readonly ItemPreviewWidget _ItemPreviewWidget;
    private readonly Heading _CarMake;
    private readonly Icon _CarClassIcon;
    private readonly Note _CarClass;
    private readonly Row _facts;
    private readonly Tag _noSuspension;
    private readonly Element _CrossOut;
    private KeyHint? _key;

    public VehicleDisplay() : base(hasFoot: false)
    {
        Inset = 0;
        FootHeight = 112;
        _ItemPreviewWidget = SceneObject.AddChild(new ItemPreviewWidget { Top = 0, Width = 272, Height = 272, Components = [_colours] });
        _CarMake = SceneObject.AddChild(new Heading { Left = 20, Right = 20, Bottom = 56, Height = 48 });
        _facts = SceneObject.AddChild(new Row
        {
            Left = 20, Right = 20, Bottom = 20, Height = 36, Gap = Space.Inner,
            Children =
            [
                _CarClassIcon = new Icon(size: 28) { Colour = Hue.Fog },
                _CarClass = new Note { Grow = 1, ForceCase = CapsMode.Upper, Colour = Hue.Fog },
            ],
        });
        _noSuspension = SceneObject.AddChild(new Tag(Hue.Warning, LocalizationKeys.NoSuspension, "warning") { Bottom = 128 });
        _CrossOut = SceneObject.AddChild(new Plate(Hue.Dusk)
        {
            Inset = 0, IsActive = false, Children = [new Icon("close", 128) { Top = 72, Colour = Hue.Rust }],
        });
    }

    /// <summary>Call once.</summary>
    public void DisplayVehicle(VehicleDescriptor vehicle, int number)
    {
        var item = new InventoryItemDescriptor(vehicle.State, equipped: true);
        Name = vehicle.State.ItemId;
        Rarity = item.ItemDef.Rarity;
        _ItemPreviewWidget.Setup(item);
        _CarMake.SetLocalized(LocalizationKeys.GetChassisNameKey(vehicle.State.ItemId));
        _CarClass.SetLocalized(LocalizationKeys.GetChassisClassKey(vehicle.Def.ChassisType.ToString()));
        _CarClassIcon.Image = MenuIcons.OfChassis(vehicle.Def.ChassisType);
        _noSuspension.IsActive = !vehicle.CanDrive;
        _facts.SceneObject.AddChild(new Stars(vehicle.Def.MaxTier, 24) { Count = vehicle.State.Tier });
        _key = SceneObject.AddChild(new KeyHint(Key.Digit0 + number) { Left = Space.Part, Top = Space.Part });
    }

    public void CrossOut()
    {
        _colours.Grey = DesaturateAmount;
        Rarity = 0;
        _facts.IsActive = false;
        _CrossOut.IsActive = IsDisabled = true;
        _key?.IsActive = false;
    }
}
