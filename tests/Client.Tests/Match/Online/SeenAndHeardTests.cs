using Brakmoor.Client.Battle.Bots;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Engine.Audio;
using Gameplay.Abilities;
using GameServerProtocol.Sources.Data;

namespace Brakmoor.Client.Tests.Match.Online;

/// <summary>The guest acts and the host watches, with a ping of 150 ms each and the bots switched off.</summary>
public sealed class SeenAndHeardTests : OnlineTest
{
    [Theory]
    [InlineData("weapon_vector", "weapon_antler")]
    [InlineData("weapon_nocturne", "weapon_dagger")]
    [InlineData("weapon_tomahawk", "weapon_hammer")]
    public void The_other_player_sees_and_hears_what_the_shooter_does(params string[] weaponIds)
    {
        var (own, _) = Start(match => Arm(match, weaponIds));

        for (int slot = 0; slot < weaponIds.Length; slot++)
        {
            HashSet<string> atShooter = [], atWatcher = [];
            own.WeaponsController!.SetWeaponShooting(slot, true);
            Watch(seconds: 1.5f, atShooter, atWatcher);
            own.WeaponsController.SetWeaponShooting(slot, false);
            Watch(seconds: 4, atShooter, atWatcher);

            Assert.Contains(atShooter, name => name.Contains("Hit", StringComparison.Ordinal));
            Assert.Empty(atShooter.Except(atWatcher));
        }
    }

    [Fact]
    public void The_other_player_sees_and_hears_every_ability()
    {
        var (own, copy) = Start(AbilityActions.EquipAll);

        Use(AbilityActions.ShieldKey);
        Online.RunUntil(() => Host.World.Find<ShieldAbilityView>() != null && Effects(Host).Contains("ShieldUp"), seconds: 1);

        Use(AbilityActions.InvisibilityKey);
        Online.RunUntil(() => copy.IsInvisible, seconds: 1);
        own.WeaponsController!.SetAllWeaponsShooting(true);
        Online.RunUntil(() => !copy.IsInvisible, seconds: 1);

        Use(AbilityActions.BoostKey);
        Online.RunUntil(() => Effects(Host).Contains("SpeedBoost"), seconds: 1);
    }

    private static void Arm(MatchData match, string[] weaponIds)
    {
        foreach (var vehicle in match.PlayersData.SelectMany(player => player.Vehicles))
        {
            vehicle.ChassisId = "vehicle_cobra";
            vehicle.Weapons = [.. weaponIds.Select(id => new WeaponData { WeaponId = id, Tier = 1, UpgradeLevel = 1 })];
        }
    }

    // A player's own signals, such as that of a hit, come from no place.
    private static IEnumerable<string> Effects(RunningGame game) =>
        game.World.FindAll<AudioTrack>().Where(track => track.SceneObject.Get<AudioSource>()!.IsPositional).Select(track => track.Name)
            .Concat(game.World.FindAll<VisualEffect>().Select(effect => effect.SceneObject.Name));

    private (VehicleController Own, VehicleController Copy) Start(Action<MatchData> refit)
    {
        Online.Games.ForEach(game => NetworkOf(game).Set(75, 0));
        var battles = Online.StartBattle(MakeDurable + refit);
        Online.Step();
        foreach (var bot in Host.World.FindAll<BotAIController>())
            bot.RemoveComponentNow();

        var (watcher, own) = (battles[0].OwnVehicle!, battles[1].OwnVehicle!);
        own.Rigidbody.Teleport(Duel.Seat, Quaternion.LookRotation(Duel.Ahead));
        watcher.Rigidbody.Teleport(Duel.Seat + Duel.Ahead * 15, Quaternion.LookRotation(-Duel.Ahead));
        Host.Get<GameCameraBehaviour>().SetCurrentTargetRotation(-Duel.Ahead);
        Guest.Get<GameCameraBehaviour>().SetCurrentTargetRotation(Duel.Ahead);
        Online.RunFor(4);
        return (own, CopyOf(own, battles[0]));
    }

    private void Use(Key key)
    {
        Guest.Hold(key, isHeld: true);
        Online.Step();
        Guest.Hold(key, isHeld: false);
    }

    private void Watch(float seconds, HashSet<string> atShooter, HashSet<string> atWatcher)
    {
        for (float passed = 0; passed < seconds; passed += Host.World.Clock.RealDelta)
        {
            Online.Step();
            atShooter.UnionWith(Effects(Guest));
            atWatcher.UnionWith(Effects(Host));
        }
    }
}
