namespace MorvelLib.SharedLogicBase;

/// <summary>The one queue that all ordered events of an engine deliver through.</summary>
public interface IOrderedScheduledActionCaller
{
    void Schedule(Action? action);

    void Execute();
}
