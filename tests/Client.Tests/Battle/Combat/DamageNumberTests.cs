/*
 * Checks which hits raise a damage number and when. Hits of the local player on an enemy go in at
 * once, and the tests then step the world and count the markers that are shown.
 */
using Brakmoor.Client.Ui.Battle;

namespace Brakmoor.Client.Tests.Battle.Combat;

public sealed class DamageNumberTests : FieldTest
{
    private readonly VehicleController _enemy;

    public DamageNumberTests()
    {
        Load<DamageCountingService>();
        _enemy = Enter(Enemy, new(30, 0, 0));
    }

    private List<DamageCounterMarkerProvider> Shown => [.. World.FindAll<DamageCounterMarkerProvider>()];

    [Fact]
    public void Only_the_local_players_own_damage_is_shown()
    {
        Hit(_enemy, by: Ally, 10);
        Hit(Enter(Me), by: Enemy, 10);

        Assert.Empty(Shown);
    }

    [Fact]
    public void A_burst_is_counted_hit_by_hit_and_faster_and_faster_even_after_its_target_has_died()
    {
        for (int hit = 0; hit < 5; hit++)
            Hit(_enemy, by: Me, 10);
        ReportHealth(_enemy.Id, 0);

        // Index 0 is the state after the first step, so 14 means the fifteenth. With steps of 20
        // ms, 300 ms take 15 steps, 168 ms nine, 126 ms seven and 94 ms five.
        var countByFrame = Enumerable.Range(0, 42).Select(_ => CountAfterFrame()).ToList();

        // After 300 ms, and then 168, 126 and 94 ms more, each rounded up to a frame.
        Assert.Equal([0, 14, 23, 30, 35], Enumerable.Range(1, 5).Select(count => countByFrame.IndexOf(count)));
        Assert.All(Shown, number => Assert.Near(new(30, 0, 0), number.Transform.Position.Flat(), 0.1f));
    }

    [Fact]
    public void After_a_pause_a_hit_is_shown_at_once_by_a_counter_that_has_expired()
    {
        Hit(_enemy, by: Me, 10);
        var first = Assert.Single(Shown);
        World.Run(2);
        Assert.Empty(Shown);

        Hit(_enemy, by: Me, 10);

        // The expired marker is used again, and no step has run since the hit, so the pause must
        // have ended the burst's delay.
        Assert.Same(first, Assert.Single(Shown));
    }

    private int CountAfterFrame()
    {
        Step();
        return Shown.Count;
    }
}
