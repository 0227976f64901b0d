namespace EngineDI.Base;

/// <summary>A component that waits for the game to be ready.</summary>
public interface IInitable
{
    /// <summary>Lower values are initialized first.</summary>
    int Priority { get; }

    void OnInitDone();
}
