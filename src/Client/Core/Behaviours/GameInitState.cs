namespace EngineDI.Base;

/// <summary>Whether start-up has come far enough for components to inject their dependencies as they start.</summary>
public static class GameInitState
{
    public static bool InitComplete
    {
        get => ContainerHolder.StateOf<State>().IsComplete;
        set => ContainerHolder.StateOf<State>().IsComplete = value;
    }

    private sealed class State
    {
        public bool IsComplete { get; set; }
    }
}
