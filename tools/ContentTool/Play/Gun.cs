namespace Brakmoor.ContentTool;

/// <summary>A mounted weapon with its magazine, as it works in battle.</summary>
internal sealed class Gun(WeaponConfigData stats, Random random)
{
    // A vehicle's outline, half its width and half its height in metres.
    private const float HalfWidth = 1.3f, HalfHeight = 0.7f;

    private float _pause, _reload;
    private int _spent, _held;

    public string Id => stats.Id;

    /// <summary>Where the gun does well without the driver having to press closer.</summary>
    public float Reach =>
        stats.BulletType is "flame" or "grapeshot" ? stats.MaxShootRange * 0.45f : MathF.Min(stats.MaxShootRange * 0.6f, 45);

    /// <returns>The damage that lands within these seconds.</returns>
    public float Run(float seconds, bool seesTarget, float distance)
    {
        bool trigger = seesTarget && distance < stats.MaxShootRange;
        Load(seconds, trigger);
        _pause -= seconds;
        if (!trigger)
            _held = 0;
        if (!trigger || _pause > 0 || _spent == stats.ProjectilesAmount)
            return 0;

        _spent++;
        _pause = stats.WeaponCooldownTime;
        float damage = stats.Damage + stats.CumulativeDamage * ++_held;
        float critical = random.NextSingle() < stats.CriticalHitChance ? 2 + stats.CriticalHitChance : 1;
        return damage * critical * Landing(distance);
    }

    private void Load(float seconds, bool trigger)
    {
        bool empty = _spent == stats.ProjectilesAmount;
        if (stats.OnlyFullReload ? !empty : _spent == 0 || trigger && !empty)
        {
            _reload = 0;
            return;
        }

        _held = 0;
        _reload += seconds;
        float step = stats.OnlyFullReload ? stats.WeaponReloadTime : stats.WeaponReloadTime / stats.ProjectilesAmount;
        if (_reload < step)
            return;

        _reload -= step;
        _spent = stats.OnlyFullReload ? 0 : _spent - 1;
    }

    /// <summary>How much of a shot arrives at a moving target.</summary>
    private float Landing(float distance) => stats.BulletType switch
    {
        "bullet" => 0.92f * Covered(distance, (stats.MinSpread + stats.MaxSpread) / 4, (stats.MinSpread + stats.MaxSpread) / 4),
        "grapeshot" or "flame" => 0.95f * Covered(distance, stats.MinSpread / 2, stats.MinSpread / 4),
        "rocket" => random.NextSingle() < 0.78f ? 1 : 0,
        "laserCannon" => random.NextSingle() < 0.75f ? 1 : 0,
        _ => 0.85f,
    };

    private static float Covered(float distance, float across, float up) =>
        MathF.Min(1, HalfWidth / (distance * Tangent(across))) * MathF.Min(1, HalfHeight / (distance * Tangent(up)));

    private static float Tangent(float degrees) => MathF.Tan(degrees * MathF.PI / 180);
}
