using Brakmoor.Client.Tests.Battle;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Client.Tests.Match;

public sealed class PlayerScoreTests : FieldTest
{
    private readonly PlayerScoreCounter _score;

    public PlayerScoreTests()
    {
        Container.RegisterInstance(new VehicleSelectionService());
        _score = Load<PlayerScoreService>().GetLocalPlayerCounter();
        Enter(Me);
        Enter(Ally, at: new(20, 0, 0));
    }

    [Fact]
    public void A_kill_by_an_ally_is_an_assist_where_the_player_has_hit_and_takes_the_first_blood()
    {
        var (hurt, unhurt) = (Enter(Enemy, at: new(0, 0, 40)), Enter(Guest, at: new(20, 0, 40)));
        Hit(hurt, by: Me, amount: 100);
        Kill(hurt, by: Ally);
        Kill(unhurt, by: Ally);
        Kill(Enter(Enemy, at: new(0, 0, 40), life: 1), by: Me);

        Assert.Equal((1, 1, false), (_score.KillCount, _score.AssistCount, _score.ScoredFirstBlood));
        Assert.Equal(100 + FullHealth, _score.DamageDealt);
    }

    [Fact]
    public void A_kill_streak_ends_when_the_players_vehicle_is_destroyed()
    {
        Kill(Enter(Enemy, at: new(0, 0, 40)), by: Me);
        Kill(Enter(Enemy, at: new(0, 0, 40), life: 1), by: Me);
        var guest = Enter(Guest, at: new(20, 0, 40));
        ReportHealth(VehicleOf(Me), health: 0, killer: guest.Id);
        var next = Enter(Me, life: 1);
        ReportHealth(guest.Id, health: 0, killer: next.Id);

        Assert.Equal((3, 1, 1, 2), (_score.KillCount, _score.DeathCount, _score.CurrentStreak, _score.BestStreak));
    }

    private void Kill(VehicleController victim, string by)
    {
        Hit(victim, by, FullHealth);
        ReportHealth(victim.Id, health: 0, killer: VehicleOf(by));
    }
}
