/*
 * Feeds keys and mouse movement to a running battle and reads the effect from the vehicle's
 * controllers, the camera and the HUD. A key pressed through Hands stays down until Hands releases
 * it, while Player.Press serves for single taps. Several checks depend on keys that are still held
 * from earlier steps, so the order of the steps matters.
 */
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Tests.Ui.Battle;

public sealed class BattleControlsTests : HudTest
{
    private Weapon[] Weapons => [.. Own.WeaponsController!.Weapons.Values];

    [Fact]
    public void The_keys_drive_where_the_mouse_has_turned_the_view()
    {
        var (start, camera) = (Own.Transform.Position, Game.Get<GameCameraBehaviour>());
        var before = camera.LookDirection;

        Hands.MoveMouseBy(new Vector2(160, 0));
        Hands.Press(Key.W);
        Game.RunFor(2);

        // The mouse travel of 160 has to turn the view by about 20 degrees, with 5 to spare either
        // way.
        Assert.InRange(Vector3.SignedAngle(before, camera.LookDirection, Vector3.UnitY), 15, 25);
        // The dot product measures only the way made along the view, so drifting sideways does not
        // count.
        Assert.True(Vector3.Dot(Own.Transform.Position - start, camera.LookDirection) > 3);
    }

    [Fact]
    public void With_the_view_turned_round_the_forward_key_turns_the_vehicle_round_too()
    {
        var camera = Game.Get<GameCameraBehaviour>();
        camera.SetCurrentTargetRotation(-Own.Transform.Forward);

        Hands.Press(Key.W);
        Game.RunUntil(() => Vector3.Angle(Own.Transform.Forward, camera.LookDirection) < 45, seconds: 4);

        // The vehicle must have come round by driving forwards, not by reversing.
        Assert.True(Own.MovementController!.Throttle > 0);
    }

    [Fact]
    public void A_number_fires_one_weapon_the_mouse_all_and_the_button_counts_the_rounds()
    {
        Hands.Press(Key.Digit1);
        Game.RunFor(.5f);
        Assert.Equal([Weapons[0]], Weapons.Where(weapon => weapon.IsShooting.Value));
        Assert.True(Weapons[0].RemainingProjectiles < Weapons[0].Capacity);
        Assert.Equal(Weapons[0].RemainingProjectiles, Shown<WeaponButton>()[0].Slot.Ammunition.Rounds);
        Assert.Equal(Weapons.Length, Shown<WeaponButton>().Count);

        Hands.Release(Key.Digit1);
        Game.Step(2);
        Player.Press(Key.R);
        Game.RunFor(.5f);
        // Half a second after the tap on R the weapon is partly ready again, neither untouched nor
        // finished.
        Assert.InRange(Shown<WeaponButton>()[0].Slot.Ready, .05f, .5f);

        Hands.Press(Key.MouseLeft);
        Game.Step(2);
        // A tap on the number while the mouse button is held must not narrow the fire to one
        // weapon.
        Player.Press(Key.Digit1);
        Game.Step(2);
        Assert.All(Weapons, weapon => Assert.True(weapon.IsShooting.Value));

        Hands.Press(Key.Digit1);
        Game.Step(2);
        // The number is still down when the mouse button goes up, so its weapon alone shoots on.
        Hands.Release(Key.MouseLeft);
        Game.Step(2);
        Assert.Equal([Weapons[0]], Weapons.Where(weapon => weapon.IsShooting.Value));

        // The number key is still held, so it is the loss of control that ends the shooting, not a
        // release.
        Game.Get<GameUIService>().EnableVehicleControl(false);
        Assert.False(Own.WeaponsController!.Shooting);
    }

    [Fact]
    public void Escape_frees_the_mouse_and_lets_go_of_the_controls_until_the_question_is_answered()
    {
        var stick = Hud.GameInput.ActiveMovementJoystick!.MovementJoystickWidget;
        Hands.Press(Key.W);
        Hands.Press(Key.MouseLeft);
        Player.Press(Key.Escape);
        Game.RunFor(.5f);
        Assert.True(Game.Get<UIWindowsService>().AnyWindow);
        // Neither W nor the mouse button has been released; the open window alone brings the stick
        // and the weapons to rest.
        Assert.Equal((false, false, Vector2.Zero), (Game.World.Input.CapturesMouse, Own.WeaponsController!.Shooting, stick.Value));

        Player.Press(Key.Escape);
        Game.RunFor(.5f);
        // W is still down, so the stick is back at full forward without a new key press.
        Assert.Equal((true, Vector2.UnitY), (Game.World.Input.CapturesMouse, stick.Value));

        Battle.Leave();
        Assert.False(Game.World.Input.CapturesMouse);
    }
}
