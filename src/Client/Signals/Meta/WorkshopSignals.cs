namespace Brakmoor.Client.Signals;

/// <summary>A recipe has been put into production.</summary>
public readonly record struct ProductionStartedSignal(string RecipeId);

/// <summary>A slot has begun its recipe again.</summary>
public readonly record struct ProductionRestartedSignal;

/// <summary>A run has begun, by a start or by a restart.</summary>
public readonly record struct WorkshopProductionRunStartedSignal(string RecipeId);

/// <summary>A production has been sped up, for currency or an ad.</summary>
public readonly record struct ProductionBoostedSignal;

/// <summary>A production has been cancelled.</summary>
public readonly record struct ProductionCanceledSignal;

/// <summary>A production's time has run out.</summary>
public readonly record struct ProductionCompletedSignal;

/// <summary>The player has collected a product.</summary>
public readonly record struct ProductionProductCollectedSignal;

/// <summary>A player action in the workshop, with the seconds involved and its cost.</summary>
public readonly record struct WorkshopActionSignal(string Action, string RecipeId, int TimerSec, string? PayItemId, int Price)
{
    public const string Start = "start";
    public const string Speedup = "speedup";
    public const string Cancel = "cancel";
    public const string Claim = "claim";
}
