namespace MorvelLib.Utils;

/// <summary>A countdown with callbacks for each step, each whole second and its end. It starts with <see cref="Run"/>.</summary>
public sealed class Timer : IDisposable
{
    private readonly UpdateProvider _updateProvider;
    private float _timeToRun;
    private float _currentTime;
    private int _currentSecond;
    private bool _isRunning;
    private bool _isUnscaledTime;

    public Timer(UpdateProvider updateProvider, float timeToRun, Action? onTimeOut = null, Action<float, float>? onUpdate = null)
    {
        _updateProvider = updateProvider;
        _updateProvider.OnUpdate += Step;
        SetCallbacks(onTimeOut, onUpdate, null);
        SetNewTime(timeToRun);
    }

    public Action? OnTimeOut { get; set; }

    /// <summary>Receives the remaining time, in seconds and as a fraction of the duration.</summary>
    public Action<float, float>? OnUpdate { get; set; }

    /// <summary>Receives the remaining seconds, rounded up, whenever that number changes.</summary>
    public Action<int>? OnSecondTick { get; set; }

    public void SetCallbacks(Action? onTimeOut, Action<float, float>? onUpdate, Action<int>? onSecondTick)
    {
        OnTimeOut = onTimeOut;
        OnUpdate = onUpdate;
        OnSecondTick = onSecondTick;
    }

    public void SetUnscaledTime(bool isUnscaled) => _isUnscaledTime = isUnscaled;

    public void Run() => _isRunning = true;

    public void Stop() => _isRunning = false;

    public void ResetTime()
    {
        _currentTime = _timeToRun;
        _currentSecond = (int)MathF.Ceiling(_timeToRun);
    }

    public void SetNewTime(float time)
    {
        if (_isRunning)
        {
            EngineLog.Error("You cannot set new time while timer is running");
            return;
        }

        _timeToRun = time;
        ResetTime();
    }

    public void Dispose() => _updateProvider.OnUpdate -= Step;

    private void Step()
    {
        if (!_isRunning)
            return;

        var clock = _updateProvider.World.Clock;
        _currentTime -= _isUnscaledTime ? clock.RealDelta : clock.Delta;
        int second = (int)MathF.Ceiling(_currentTime);
        if (second != _currentSecond)
        {
            _currentSecond = second;
            Tell(OnSecondTick, static (timer, onTick) => onTick(timer._currentSecond));
        }

        Tell(OnUpdate, static (timer, onUpdate) => onUpdate(timer._currentTime, timer._currentTime / timer._timeToRun));
        if (_currentTime > 0)
            return;

        _isRunning = false;
        Tell(OnTimeOut, static (_, onTimeOut) => onTimeOut());
    }

    /// <summary>A failing callback must not stop this countdown or the others on the same provider.</summary>
    private void Tell<TCallback>(TCallback? callback, Action<Timer, TCallback> call) where TCallback : Delegate
    {
        if (callback == null)
            return;

        try
        {
            call(this, callback);
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, callback.Target);
        }
    }
}
