namespace MorvelLib.SharedLogicBase;

/// <summary>Owns the hook that is raised after each command, to which all deferred events subscribe.</summary>
public interface IScheduledActionCaller
{
    Action? OnExecuteScheduled { get; set; }
}
