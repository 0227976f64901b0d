namespace Brakmoor.Engine.Scenes;

/// <summary>All running routines of a world, stepped in the order in which they were started.</summary>
internal sealed class Routines(Clock clock)
{
    private readonly List<Routine> _running = [];

    public void Start(Routine routine)
    {
        _running.Add(routine);
        routine.Step(clock);
    }

    /// <summary>One step for every routine that has not had one in this frame.</summary>
    public void Step()
    {
        for (int i = 0; i < _running.Count; i++)
            if (_running[i].LastFrame != clock.Frame && !_running[i].WaitsForDrawing)
                _running[i].Step(clock);
        _running.RemoveAll(static routine => routine.IsOver);
    }

    /// <summary>A routine that yields for the end of the frame during this call resumes at the end of the next frame.</summary>
    public void StepAfterDrawing()
    {
        for (int i = 0, count = _running.Count; i < count; i++)
            if (_running[i].WaitsForDrawing)
                _running[i].Step(clock);
    }
}
