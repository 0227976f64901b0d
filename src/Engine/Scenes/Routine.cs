using System.Collections;

namespace Brakmoor.Engine.Scenes;

/// <summary>A coroutine. It ends permanently when it is stopped or when its host's object is deactivated.</summary>
public sealed class Routine : Wait
{
    private readonly Component _host;
    private IEnumerator _steps;
    private Stack<IEnumerator>? _callers;
    private Wait? _wait;
    private double _waitsSince, _reallyWaitsSince;

    internal Routine(Component host, IEnumerator steps)
    {
        _host = host;
        _steps = steps;
    }

    public bool IsOver { get; private set; }

    internal int LastFrame { get; private set; }
    internal bool WaitsForDrawing => _wait == EndOfFrame;

    /// <summary>Does nothing if it has ended. A routine that stops itself runs on to its next yield.</summary>
    public void Stop()
    {
        if (IsOver)
            return;

        IsOver = true;
        _host.Forget(this);
    }

    internal override bool IsOverAfter(double passed, double reallyPassed) => IsOver;

    internal void Step(Clock clock)
    {
        try
        {
            if (IsOver || _wait?.IsOverAfter(clock.Now - _waitsSince, clock.RealNow - _reallyWaitsSince) == false)
                return;

            LastFrame = clock.Frame;
            _waitsSince = clock.Now;
            _reallyWaitsSince = clock.RealNow;
            _wait = null;
            while (!IsOver && Advance())
            {
            }
        }
        catch (Exception exception)
        {
            Stop();
            EngineLog.Exception(exception, _host);
        }
    }

    /// <summary>Returns whether the same step continues: into a nested routine or out of a finished one.</summary>
    private bool Advance()
    {
        if (!_steps.MoveNext())
        {
            if (_callers is { Count: > 0 })
                _steps = _callers.Pop();
            else
                Stop();
            return true;
        }

        if (_steps.Current is IEnumerator nested)
        {
            (_callers ??= []).Push(_steps);
            _steps = nested;
            return true;
        }

        _wait = _steps.Current as Wait;
        return _wait is Routine { IsOver: true };
    }
}
