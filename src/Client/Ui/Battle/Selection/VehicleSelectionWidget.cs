/*
 * Presents a deck slot as a vehicle, an empty sign or a lock. The constructor creates all three
 * displays, and each setup method then switches on the one that applies and sets the slot's width.
 * Clicks on the vehicle display are passed on through OnClicked, and Choose goes through that same
 * display instead of raising the event itself.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>One slot of the deck in the vehicle selection: a vehicle, or that it is empty or locked.</summary>
public sealed class VehicleSelectionWidget : Entrance
{
    public const string TemplatePath =
        $"{Path.GamePrefabsPath}/{VehicleSelectionPanel.FeatureTemplatesFolder}/{nameof(VehicleSelectionWidget)}";

    private const float VehicleWidth = 320, VacantWidth = 160;

    private readonly Plate _EmptySlotDisplay, _LockedSlotSlot;
    private readonly VehicleDisplay _VehicleDisplay;

    [Template(TemplatePath)]
    public VehicleSelectionWidget() : base(Motion.Reward)
    {
        Height = 368;
        From = new Vector2(0, -24);
        // The vehicle display starts inactive, so CanBeChosen is false until SetupVehicleInfo
        // runs. Its lambda reads OnClicked at the moment of the click, so listeners may subscribe
        // after construction.
        Children =
        [
            _EmptySlotDisplay = Vacant(
                new Note(LocalizationKeys.EmptySlot) { Inset = Space.Inner, Lines = 2, Align = .5f, Colour = Hue.Fog }),
            _LockedSlotSlot = Vacant(new Icon("lock", 48) { Colour = Hue.Fog.Fade(.6f) }),
            _VehicleDisplay = new VehicleDisplay { IsActive = false, Clicked = () => OnClicked?.Invoke() },
        ];
    }

    public event Action? OnClicked;

    /// <summary>
    /// Empty and locked slots fail the first test, because SetupEmptyWidget turns the vehicle
    /// display off.
    /// </summary>
    public bool CanBeChosen => _VehicleDisplay is { IsActive: true, IsDisabled: false };

    public bool CanDrive { get; private set; }

    /// <summary>Enter, or the panel's button, would choose this one.</summary>
    public bool IsMarked { set => _VehicleDisplay.IsChosen = value; }

    /// <param name="number">The key that chooses it.</param>
    public void SetupVehicleInfo(VehicleDescriptor vehicle, int number)
    {
        Width = VehicleWidth;
        CanDrive = vehicle.CanDrive;
        _VehicleDisplay.IsActive = true;
        _EmptySlotDisplay.IsActive = false;
        _LockedSlotSlot.IsActive = false;
        _VehicleDisplay.DisplayVehicle(vehicle, number);
    }

    public void SetupEmptyWidget(bool isLocked)
    {
        Width = VacantWidth;
        _VehicleDisplay.IsActive = false;
        // The two signs exclude each other: true shows only the lock, false only the empty note.
        _EmptySlotDisplay.IsActive = !isLocked;
        _LockedSlotSlot.IsActive = isLocked;
    }

    public void SetVehicleCrossedOut() => _VehicleDisplay.CrossOut();

    /// <summary>Does what a click does.</summary>
    public void Choose()
    {
        if (CanBeChosen)
            _VehicleDisplay.Click();
    }

    private static Plate Vacant(Element sign) => new(Hue.Iron) { Inset = 0, Children = [sign] };
}
