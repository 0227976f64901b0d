/*
 * Plays duels through real input and compares what comes out with the weapon's stats. Each test
 * sets up a Duel, places the opponents with FaceOff and, where it needs shots, holds the left
 * mouse button through Feed. Damage is collected from the signal bus, and sounds are read as the
 * names of the audio tracks in the world. SoundsOfWeapons supplies both the weapons to test and
 * the sounds expected of each.
 */
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tests.Battle.Combat;

/// <summary>Tests each kind of weapon from the player's vehicle, with a real room and HUD.</summary>
public sealed class DuelTests : WholeGameTest
{
    /// <summary>
    /// Sounds that last as long as the firing or the flight, so one left over afterwards means that
    /// nobody stopped it.
    /// </summary>
    private static readonly string[] Loops = ["VolcanoShot", "Laser", "RocketFlight"];

    private static readonly Dictionary<string, string[]> SoundsOfWeapons = new()
    {
        ["weapon_kain"] = ["MachineGunShot", "BulletHitVehicle"],
        ["weapon_claw"] = ["ShotgunShot", "BulletHitVehicle"],
        ["weapon_vulture"] = ["RocketShot", "RocketFlight", "RocketHitVehicle"],
        ["weapon_nocturne"] = ["VolcanoStart", "VolcanoShot", "VolcanoEnd"],
        ["weapon_robber"] = ["LaserCannonCharge", "LaserCannonShot", "RocketHitVehicle"],
        ["weapon_dagger"] = ["Laser", "LaserHitVehicle"],
    };

    public static TheoryData<string> Weapons => [.. SoundsOfWeapons.Keys];

    private InputFeed Feed => Game.World.Input.Feed;
    private string[] Sounds => [.. Game.World.FindAll<AudioTrack>().Select(track => track.Name)];

    [Theory, MemberData(nameof(Weapons))]
    public void A_held_button_deals_two_magazines_in_the_time_that_the_stats_say_and_with_the_sounds_of_the_kind(string id)
    {
        var duel = new Duel(Game, id).FaceOff(9);
        var weapon = duel.OwnWeapon;
        float Stat(StatId stat) => weapon.Stats.GetStatValue<float>(stat);
        List<(double Time, DamageDescriptor Damage)> hits = [];
        Game.Get<SignalBus>().Subscribe<ApplyDamageRawSignal>(hit => hits.Add((Game.World.Clock.Now, hit.Damage)), this);
        HashSet<string> heard = [];

        Feed.Press(Key.MouseLeft);
        Game.RunUntil(() =>
        {
            // Sampled while the button is held and not after its release, so an ending sound such
            // as VolcanoEnd has to occur during the firing itself.
            heard.UnionWith(Sounds);
            return hits.Count >= 4 * weapon.Capacity;
        });
        Feed.Release(Key.MouseLeft);
        Game.RunFor(2);

        // Rockets come back one by one, so the second magazine has left when it is reloaded.
        float magazine = (weapon.Capacity - 1) * Stat(StatId.WeaponCooldownTime);
        float seconds = magazine + Stat(StatId.WeaponReloadTime) + (weapon.OnlyFullReload ? magazine : 0);
        // The cumulative part grows by one share per shot, so its mean is that of 1 to the
        // capacity: with four shots, (4 + 1) / 2 = 2.5 shares.
        float meanDamage = Stat(StatId.Damage) + Stat(StatId.CumulativeDamage) * (weapon.Capacity + 1) / 2;
        float critical = 2 + Stat(StatId.CriticalHitChance);
        Assert.InRange((hits[^1].Time - hits[0].Time) / seconds, 0.92, 1.08);
        // Critical hits are divided by their factor first, so luck does not move the mean. The
        // margin leaves room for the random scatter of each shot.
        Assert.InRange(hits.Average(hit => hit.Damage.Amount / (hit.Damage.IsCritical ? critical : 1)) / meanDamage, 0.94, 1.06);
        // Compares with the approved health, so the room must have accepted the same total that
        // was dealt here.
        Assert.Equal(hits.Sum(hit => hit.Damage.Amount), duel.Enemy.MaxHealth - duel.Enemy.HealthApproved, 10f);
        // Sounds that belong to no weapon are ignored, but one of another weapon makes the lists
        // differ.
        Assert.Equal(SoundsOfWeapons[id].Order(), heard.Intersect(SoundsOfWeapons.Values.SelectMany(sounds => sounds)).Order());
        Assert.Empty(Sounds.Intersect(Loops));
    }

    [Theory]
    [InlineData("weapon_nocturne", true), InlineData("weapon_dagger", true)]
    [InlineData("weapon_nocturne", false), InlineData("weapon_dagger", false), InlineData("weapon_vulture", false)]
    public void No_looping_sound_continues_after_its_shooter_or_the_battle(string id, bool dies)
    {
        var duel = new Duel(Game, id).FaceOff(60);
        Feed.Press(Key.MouseLeft);
        Game.RunFor(0.5f);
        // Proves that a loop is playing now; without this, silence at the end would prove nothing.
        Assert.NotEmpty(Sounds.Intersect(Loops));

        if (dies)
            duel.Battle.Destroy(duel.Own, duel.Enemy);
        else
            duel.Battle.Leave();
        // Leaves the sounds a little time to fade out.
        Game.RunFor(1.2f);

        Assert.Empty(Sounds.Intersect(Loops));
    }

    [Fact]
    public void Crosshair_and_frame_promise_a_hit_only_within_range()
    {
        var duel = new Duel(Game, "weapon_claw");
        (bool, bool) Promise() => (Game.World.Find<Sight>()!.WillHit, Game.World.Find<TargetFrame>()!.WillHit);

        // The weapon's range ends between 50 and 60, so the two placements lie on either side of
        // it.
        duel.FaceOff(50);
        Assert.Equal((true, true), Promise());
        duel.FaceOff(60);
        Assert.Equal((false, false), Promise());
    }
}
