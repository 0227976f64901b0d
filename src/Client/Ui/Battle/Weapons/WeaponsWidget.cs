/*
 * Turns button presses into calls on the local vehicle's WeaponsController, and passes ammunition
 * updates back to the weapon buttons. Initialize receives the followed vehicle and distributes its
 * weapons; before that, Weapons is null and presses fire nothing. Fire and weapon buttons share
 * OnTriggerChanged, which works out the state of every weapon from the buttons held at that
 * moment.
 */
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.Gameplay.Vehicle;
using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The triggers: the left mouse button for all weapons, a number key for each, and R to reload.</summary>
public sealed class WeaponsWidget : BattleWidget, ISwitchElement
{
    /// <summary>
    /// A fifth weapon would get no button of its own, but the fire button would still trigger it.
    /// </summary>
    public const int MaxWeapons = 4;

    [Dependency] private readonly GameInput _GameInput = null!;
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly WeaponButton[] _WeaponsButtons = [.. Enumerable.Range(1, MaxWeapons).Select(number => new WeaponButton(number))];
    private readonly CommandButton _FireButton = new("Game/UI/Fire", Key.MouseLeft);
    private readonly Element[] _extras;
    private VehicleController? _CurrentVehicleController;

    public WeaponsWidget()
    {
        var reload = new CommandButton("Game/UI/Reload", Key.R);
        reload.Button.OnPressedStateChanged += OnReloadPressed;
        _FireButton.Button.OnPressedStateChanged += OnTriggerChanged;
        foreach (var button in _WeaponsButtons)
            button.Button.OnPressedStateChanged += OnTriggerChanged;

        (Width, Height) = (MaxWeapons * (Slot.WeaponSize + Space.Part), Slot.WeaponSize + 80);
        var slots = new Row { Right = 0, Bottom = 0, Gap = Space.Part, Children = [.. _WeaponsButtons.Select(button => button.SceneObject)] };
        Children = [new Row { Right = 0, Top = 0, Gap = Space.Inner, Children = [reload, _FireButton] }, slots];
        // Holds the row, not its buttons: assigning weapons sets IsActive on each button, which
        // would undo hiding them one by one.
        _extras = [reload, slots];
    }

    /// <summary>
    /// Evaluated on each use, so callers notice when the vehicle no longer passes IfAlive.
    /// </summary>
    private WeaponsController? Weapons => _CurrentVehicleController.IfAlive()?.WeaponsController;

    public void SetActive(bool active) => IsActive = active;

    /// <summary>Hides reload and the single weapons, and with them their keys.</summary>
    public void ShowOnlyFire()
    {
        foreach (var extra in _extras)
            extra.IsActive = false;
    }

    protected override void Connect()
    {
        FollowLocalVehicle(Initialize);
        this.Listen<UpdateWeaponProjectilesAmount>(OnAmmunitionChanged);
    }

    /// <summary>
    /// A disabled ButtonWithState clears its pressed flag without raising the event, so
    /// OnTriggerChanged would never hear of the release and the weapons have to be stopped here.
    /// </summary>
    protected override void OnDisabled() => Weapons?.SetAllWeaponsShooting(false);

    private void Initialize(VehicleController vehicle)
    {
        _CurrentVehicleController = vehicle;
        WeaponStatusIndicator.Distribute(_WeaponsButtons, vehicle);
    }

    private void OnAmmunitionChanged(UpdateWeaponProjectilesAmount news)
    {
        foreach (var button in _WeaponsButtons)
        {
            // Has to be read before Show overwrites the rounds. Going from 0 to 3 plays the sound,
            // from 2 to 3 does not.
            bool wasEmpty = button.IsEmpty;
            button.Show(news);
            if (wasEmpty && !button.IsEmpty)
                _AudioService.PlaySound2D(nameof(WeaponsWidget), "WeaponReady");
        }
    }

    /// <summary>A weapon fires while its own trigger or the one for all is held.</summary>
    private void OnTriggerChanged(bool isPressed, Pointer? pointer)
    {
        if (Weapons is { } weapons)
        {
            foreach (var (slot, weapon) in weapons.Weapons)
            {
                // Looks at the held buttons instead of isPressed, because triggers overlap:
                // letting go of key 1 while the fire button is down must not stop weapon 1.
                bool isOwnHeld = _WeaponsButtons.Any(button => button.Weapon == weapon && button.Button.IsPressed);
                weapons.SetWeaponShooting(slot, _FireButton.Button.IsPressed || isOwnHeld);
            }
        }

        // Stands outside the check for weapons, so a touch reaches the camera even when there is
        // nothing to fire.
        BypassTouch(isPressed, pointer);
    }

    private void OnReloadPressed(bool isPressed, Pointer? pointer)
    {
        // The event is raised on release too, which must not reload a second time.
        if (isPressed)
            Weapons?.SetAllWeaponsReloading();
    }

    /// <summary>Forwards the touch, so that a finger on a trigger still turns the camera.</summary>
    private void BypassTouch(bool isPressed, Pointer? pointer)
    {
        if (pointer == null)
            return;

        if (isPressed)
            _GameInput.ScreenInputWidget.OnPointerDown(pointer);
        else
            _GameInput.ScreenInputWidget.OnPointerUp(pointer);
    }
}
