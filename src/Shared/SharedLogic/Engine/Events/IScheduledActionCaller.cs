namespace MorvelLib.SharedLogicBase;

/// <summary>Owns the hook that is raised after each command, and on which all deferred events hang.</summary>
public interface IScheduledActionCaller
{
    Action? OnExecuteScheduled { get; set; }
}
