namespace Common.Core.Features.Stats;

/// <summary>An amount that is added for a while.</summary>
public sealed record AbsoluteBonusConfig([property: Buff(typeof(AbsoluteBuff))] float Bonus, float Time = 0);

/// <summary>An amount that is added to an integer stat for a while.</summary>
public sealed record IntAbsoluteConfig([property: Buff(typeof(IntAbsoluteBuff))] int Bonus, float Time = 0);

/// <summary>A fraction that is added for a while.</summary>
public sealed record PercentageBonusConfig([property: Buff(typeof(PercentageBuff))] float Bonus, float Time = 0);

/// <summary>A fraction that is added to an integer stat for a while.</summary>
public sealed record IntPercentageBonusConfig([property: Buff(typeof(IntPercentageBuff))] float Bonus, float Time = 0);
