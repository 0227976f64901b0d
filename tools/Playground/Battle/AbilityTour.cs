/*
 * Runs one duel at 1280 x 720 in English and saves a PNG at chosen moments of each ability. The
 * run builds the game, the folder and the duel, and then Play goes through the scenes in a fixed
 * order within one battle. Each picture's delay counts from the step before it, so a longer step
 * moves all the later moments of its scene. The exit code comes from the errors that the game
 * reports.
 */
using Brakmoor.Testing;
using GameServerProtocol.Sources.Data;
using Gameplay.Abilities;

namespace Brakmoor.Playground;

/// <summary>Takes pictures of the three abilities in a real battle: on the player's vehicle, on an enemy and on an ally.</summary>
internal sealed class AbilityTour(RunningGame game, string folder, string chassisId, string suspensionId)
{
    /// <summary>
    /// RemoteSeconds is passed on with each remote ability and is also the wait after its last
    /// picture. With the pictures' 0.25 + 1.2 + 0.4 s, 4.85 s pass before the next ability begins.
    /// </summary>
    private const float Distance = 20, RemoteSeconds = 3;

    private readonly Duel _duel = new(game, "weapon_kain", match => Refit(match, chassisId, suspensionId));

    [ConsoleRun("ability-tour", "FOLDER [CHASSIS [SUSPENSION]]")]
    private static int Run(string[] words)
    {
        if (words is not [var folder, ..])
            return ConsoleRun.WrongArguments;

        using var game = TourGame.StartAtHighQuality("1280", "720", "en");
        string chassisId = words.ElementAtOrDefault(1) ?? "vehicle_coyote";
        string suspensionId = words.ElementAtOrDefault(2) ?? "suspension_4x4_buggy";
        new AbilityTour(game, Directory.CreateDirectory(folder).FullName, chassisId, suspensionId).Play();
        return game.ReportErrors();
    }

    /// <summary>
    /// Gives the same chassis and suspension to all vehicles of all players, so own, enemy and ally
    /// pictures show the same model. The weapon is not set here, but passed to the duel by name.
    /// </summary>
    private static void Refit(MatchData match, string chassisId, string suspensionId)
    {
        AbilityActions.EquipAllWithPassives(match);
        foreach (var vehicle in match.PlayersData.SelectMany(player => player.Vehicles))
        {
            vehicle.ChassisId = chassisId;
            vehicle.SuspensionId = suspensionId;
        }
    }

    private void Play()
    {
        _duel.FaceOff(Distance);
        ShowOwnShield();
        ShowOwnInvisibility();
        ShowRemoteAbilities();
        ShowOwnBoost();
        _duel.Battle.Leave();
    }

    private void ShowOwnShield()
    {
        game.Tap(AbilityActions.ShieldKey);
        Take("own-shield-1-rising", after: 0.1f);
        Take("own-shield-2-up", after: 0.8f);
        _duel.Enemy.WeaponsController!.SetAllWeaponsShooting(true);
        Take("own-shield-3-hit", after: 0.6f);
        // The pattern fails both when no shield view is found and when its approved health is down
        // to zero, so either ends the wait. The enemy has to keep shooting until then.
        game.RunUntil(() => game.World.Find<ShieldAbilityView>() is not { HealthApproved: > 0 });
        _duel.Enemy.WeaponsController.SetAllWeaponsShooting(false);
        Take("own-shield-4-broken", after: 0.2f);
        game.RunFor(1);
    }

    private void ShowOwnInvisibility()
    {
        game.Tap(AbilityActions.InvisibilityKey);
        Take("own-mist-1-vanishing", after: 0.25f);
        Take("own-mist-2-hidden", after: 1.2f);
        // The shot is what the next picture is about: it comes 0.1 s after the click, 1.45 s after
        // the ability's key.
        game.Tap(Key.MouseLeft);
        Take("own-mist-3-revealed", after: 0.1f);
    }

    private void ShowRemoteAbilities()
    {
        var ally = _duel.Battle.Vehicles.First(vehicle => vehicle != _duel.Own && vehicle.TeamIndex == _duel.Own.TeamIndex);
        var own = _duel.Own.Transform;
        // Puts the ally 12 ahead and 4.5 to the left, nearer than the enemy at 20, and turned by
        // 60 degrees, so that both fit one view. It starts one unit higher and gets a second to
        // settle.
        ally.Rigidbody.Teleport(own.Position + own.Forward * 12 - own.Right * 4.5f + Vector3.UnitY, own.Rotation * Quaternion.Yaw(60));
        game.RunFor(1);

        foreach (string ability in (string[])[AbilityTypes.Shield, AbilityTypes.Invisibility, AbilityTypes.SpeedBoost])
        {
            game.UseRemotely(_duel.Enemy, ability, RemoteSeconds);
            game.UseRemotely(ally, ability, RemoteSeconds);
            Take($"remote-{ability}-1-starting", after: 0.25f);
            Take($"remote-{ability}-2-active", after: 1.2f);
            game.Hold(Key.MouseLeft, isHeld: true);
            Take($"remote-{ability}-3-under-fire", after: 0.4f);
            game.Hold(Key.MouseLeft, isHeld: false);
            game.RunFor(RemoteSeconds);
        }
    }

    private void ShowOwnBoost()
    {
        // Four times the usual distance, 80, leaves room to drive: W stays down for 0.5 + 0.08 + 2
        // s.
        _duel.FaceOff(4 * Distance);
        game.Hold(Key.W, isHeld: true);
        game.RunFor(0.5f);
        game.Tap(AbilityActions.BoostKey);
        Take("own-boost-1-ignition", after: 0.08f);
        Take("own-boost-2-running", after: 2);
        game.Hold(Key.W, isHeld: false);
    }

    private void Take(string name, float after)
    {
        game.RunFor(after);
        game.TakePicture(System.IO.Path.Combine(folder, $"{name}.png"));
    }
}
