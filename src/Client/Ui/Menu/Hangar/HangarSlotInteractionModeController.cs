/*
 * Shows the observed slot's name, details and action in one of three overlapping columns, with the
 * deck's totals beside them. OnStart injects the services, subscribes to the slot signals and
 * fills everything once. A change of observed slot picks the mode again, while a change in a
 * slot's contents also updates the totals. SetProperMode chooses the mode, and each mode method
 * ends in Show, which makes one column visible and redirects clicks on the turntable.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Menu.VehiclesManagement;
using QV.UI.Menu;

namespace UI.Menu.VehicleManagement;

/// <summary>
/// Describes the observed slot, in one of three modes, and the deck as a whole.
/// A click on the turntable is forwarded to the button of the current mode.
/// </summary>
public sealed class HangarSlotInteractionModeController : Element
{
    private const string TotalCarCountLocalizationKey = "Menu/UI/TotatLoadoutRP";

    [Dependency] private readonly HangarVehicleService _HangarVehicleService = null!;
    [Dependency] private readonly HangarScreenInput _HangarScreenInput = null!;

    private readonly Element _EditMode, _AddMode, _UnlockMode;
    private readonly Text _VehicleName, _VehicleClassName, _VehicleRP, TotalVehicleCountLabel, TotalRPLabel;
    private readonly Icon _VehicleClassIcon;
    private readonly Tag _noSuspension;

    /// <summary>
    /// The fields and button properties are assigned inside the list while the tree is built, so
    /// later code can reach single elements without searching for them.
    /// </summary>
    public HangarSlotInteractionModeController() => Children =
    [
        _EditMode = Mode(
            _VehicleName = new Title(),
            new EquipVehicleToSlotButton("Menu/UI/Hangar/Change", "reload"),
            _VehicleClassIcon = new Icon(size: 40) { Colour = Hue.Fog },
            _VehicleClassName = new Body { Lines = 1, ForceCase = CapsMode.Upper, Colour = Hue.Fog, Halo = Hue.Halo },
            new Element { Width = Space.Inner },
            new Icon(MenuIcons.Rating, 26) { Colour = Hue.Fog },
            _VehicleRP = new Label(),
            new Element { Width = Space.Inner },
            _noSuspension = new Tag(Hue.Warning, LocalizationKeys.NoSuspension, "warning")),
        _AddMode = Mode(
            new Title(LocalizationKeys.EmptySlot),
            AddButton = new EquipVehicleToSlotButton("Menu/UI/Hangar/Add", "plus"),
            Quiet("Menu/UI/Hangar/EmptyHint")),
        _UnlockMode = Mode(
            new Title("Menu/UI/Hangar/Locked"),
            UnlockButton = new UnlockHangarSlotButton(),
            Quiet("Menu/UI/Hangar/EmptyHint")),
        new Row
        {
            Right = 0, Bottom = 0, Height = 48, Gap = Space.Inner,
            Children =
            [
                TotalVehicleCountLabel = Quiet(),
                new Element { Width = Space.Inner },
                new Icon(MenuIcons.Rating, 26) { Colour = Hue.Fog },
                TotalRPLabel = new Label(),
            ],
        },
    ];

    /// <summary>
    /// Also receives the turntable's clicks while the slot is empty.
    /// </summary>
    public Button AddButton { get; }

    /// <summary>
    /// Also receives the turntable's clicks while the slot is locked, and shows the price.
    /// </summary>
    public Button UnlockButton { get; }

    /// <summary>Gets the clicks on a vehicle.</summary>
    public required Button EditButton { get; init; }

    /// <summary>Always uses the observed slot, whichever slot has changed.</summary>
    public void SetProperMode()
    {
        // The lock is tested first because a locked slot has no vehicle either and would otherwise
        // be shown as empty.
        if (_HangarVehicleService.IsSlotLocked(_HangarVehicleService.ObservedSlotIndex))
            UnlockModeOn();
        else if (_HangarVehicleService.ObservedVehicle == null)
            AddModeOn();
        else
            EditModeOn();
    }

    public void UpdateTotals()
    {
        // Counts slots that hold a vehicle against all slots, locked ones included: three vehicles
        // give the values 3 and 5.
        TotalVehicleCountLabel.SetLocalized(
            TotalCarCountLocalizationKey, _HangarVehicleService.TotalCarCount, HangarVehicleService.TotalSlotCount);
        TotalRPLabel.Value = _HangarVehicleService.TotalRP.ToSpacedString();
    }

    public void UnlockModeOn()
    {
        // Filled in before the column appears, so it doesn't show the price of a slot observed
        // earlier.
        SetActualSlotPrice();
        Show(_UnlockMode, UnlockButton);
    }

    public void AddModeOn() => Show(_AddMode, AddButton);

    public void EditModeOn()
    {
        SetActualVehicleInfo();
        Show(_EditMode, EditButton);
    }

    public void SetActualVehicleInfo()
    {
        // Without a stored descriptor the texts keep their old values, which stay hidden as long
        // as another mode is shown.
        if (_HangarVehicleService.GetSlot(_HangarVehicleService.ObservedSlotIndex).StoredDescriptor is not { } vehicle)
            return;

        var chassis = vehicle.Def;
        _VehicleName.SetLocalized(LocalizationKeys.GetChassisNameKey(chassis.Id));
        _VehicleClassName.SetLocalized(LocalizationKeys.GetChassisClassKey($"{chassis.ChassisType}"));
        _VehicleClassIcon.Image = MenuIcons.OfChassis(chassis.ChassisType);
        // Despite its name, GetObservedVehicleRP is a property, read anew on each call.
        _VehicleRP.Value = _HangarVehicleService.GetObservedVehicleRP.ToSpacedString();
        _noSuspension.IsActive = !vehicle.CanDrive;
    }

    /// <summary>
    /// The price is that of the observed slot, so this has to run again whenever the observed slot
    /// changes.
    /// </summary>
    public void SetActualSlotPrice() => UnlockButton.ShowPrice(_HangarVehicleService.GetUnlockedSlotPrice());

    protected override void OnStart()
    {
        // Comes first, because Refresh needs the injected services.
        this.Inject();
        this.Listen<OnObservedSlotChangedSignal>(_ => SetProperMode());
        this.Listen<HangarSlotUpdatedSignal>(_ => Refresh());
        Refresh();
    }

    private static Body Quiet(string key = "") => new(key) { Lines = 1, Colour = Hue.Fog, Halo = Hue.Halo };

    /// <summary>
    /// Builds a column with the title and button above a row of details. The columns share the same
    /// place at the bottom and start inactive, so nothing shows until Show picks one.
    /// </summary>
    private static Column Mode(Text title, Button action, params SceneObject[] details)
    {
        title.Halo = Hue.Halo;
        title.Height = 64;
        return new Column
        {
            Left = 0, Right = 0, Bottom = 0, IsActive = false,
            Children =
            [
                new Row { Gap = Space.Panel, Children = [title, action] },
                new Row { Height = 48, Gap = Space.Inner, Children = details },
            ],
        };
    }

    private void Refresh()
    {
        SetProperMode();
        UpdateTotals();
    }

    private void Show(Element mode, Button centerClickHandler)
    {
        // Switches off the other two columns in the same pass, so two modes can't overlap.
        foreach (var each in (Element[])[_EditMode, _AddMode, _UnlockMode])
            each.IsActive = each == mode;

        // The target can differ from the visible button: in edit mode the column offers a change
        // of vehicle, while a click on the vehicle goes to EditButton.
        _HangarScreenInput.ScreenInputWidget.SetActiveInteraction(centerClickHandler.SceneObject);
    }
}
