using Common.Core.Features.Stats;

namespace Brakmoor.Shared.Tests.Stats;

public sealed class StatTests
{
    private readonly DefaultStat<float> _health = new(StatId.Health, 100);

    [Fact]
    public void Absolute_buffs_apply_before_percentages_and_percentages_add_up()
    {
        foreach (var buff in (BuffValue[])[new PercentageBuff(0.25f), new AbsoluteBuff(10), new PercentageBuff(0.5f), new AbsoluteBuff(5)])
            _health.AddBuff(buff);

        Assert.Equal(201.25f, _health.BuffedValue);
        Assert.Equal(100, _health.RawValue);
    }

    [Theory]
    [InlineData(typeof(IntPercentageBuff), 0.25f, 12)]
    [InlineData(typeof(IntPercentageBuff), 0.75f, 18)]
    [InlineData(typeof(IntAbsoluteBuff), -12.5f, -2)]
    [InlineData(typeof(AbsoluteBuff), 5f, 10)]
    public void An_integer_stat_rounds_to_even_and_ignores_buffs_for_other_types(Type kind, float value, int expected)
    {
        var shots = new DefaultStat<int>(StatId.ProjectilesAmount, 10);

        shots.AddBuff((BuffValue)Activator.CreateInstance(kind, value)!);

        Assert.Equal(expected, shots.BuffedValue);
    }

    [Fact]
    public void The_newest_replacement_wins_and_observers_hear_only_of_real_changes()
    {
        List<float> heard = [];
        _health.ReactiveBuffedValue.OnChange += heard.Add;
        ReplacingBuff five = new(5), seven = new(7);

        _health.AddBuff(five);
        _health.AddBuff(seven);
        _health.AddBuff(new AbsoluteBuff(10));
        _health.RemoveBuff(seven);
        _health.RemoveBuff(five);

        Assert.Equal([5, 7, 5, 110], heard);
    }

    [Fact]
    public void A_buff_that_is_added_twice_comes_off_twice_and_leaves_nothing_behind()
    {
        var buff = new PercentageBuff(0.5f);
        _health.AddBuff(buff);
        _health.AddBuff(buff);

        _health.RemoveBuff(buff);
        Assert.Equal(150, _health.BuffedValue);

        _health.RemoveBuff(buff);
        Assert.Equal(100, _health.BuffedValue);
        Assert.Empty(_health.Buffs);
    }

    [Fact]
    public void A_buff_on_a_vehicle_reaches_every_weapon_and_leaves_them_all()
    {
        var vehicle = Holding(_health);
        vehicle.AddChildren([Holding(new DefaultStat<float>(StatId.Damage, 10)), Holding(new DefaultStat<float>(StatId.Damage, 30))]);
        var buff = new PercentageBuff(0.5f);

        vehicle.ApplyBuffs([new BuffDescription(StatId.Damage, buff)]);
        Assert.Equal([15, 45], vehicle.GetStatValuesInChildren<float>(StatId.Damage));

        vehicle.RemoveBuffFromStat(StatId.Damage, buff);
        Assert.Equal([10, 30], vehicle.GetStatValuesInChildren<float>(StatId.Damage));
    }

    [Fact]
    public void TryGetStatValue_returns_false_for_a_missing_stat_and_throws_for_a_wrong_type()
    {
        var stats = Holding(_health);

        Assert.False(stats.TryGetStatValue(StatId.Speed, out float _));
        Assert.Throws<KeyNotFoundException>(() => stats.GetStatValue<float>(StatId.Speed));
        Assert.Throws<ArgumentException>(() => stats.TryGetStatValue(StatId.Health, out int _));
    }

    [Fact]
    public void A_stat_is_split_into_its_base_and_what_absolute_and_percentage_buffs_add()
    {
        var stats = Holding(new DefaultStat<int>(StatId.ProjectilesAmount, 10));
        var buffs = new BuffsService();
        stats.AddBuffToStat(StatId.ProjectilesAmount, buffs.GetBuffFromConfig(new IntAbsoluteConfig(3))!);
        stats.AddBuffToStat(StatId.ProjectilesAmount, buffs.GetBuffFromConfig(new IntPercentageBonusConfig(0.5f))!);

        int raw = stats.GetIntStatDisplayValues(StatId.ProjectilesAmount, out int byAmounts, out int byShares);

        Assert.Equal((10, 3, 7), (raw, byAmounts, byShares));
    }

    private static StatsController Holding(StatBase stat) => new(new() { [stat.Id] = stat });
}
