using System.Collections;

namespace Brakmoor.Client.Core;

/// <summary>Spreads costly work over frames: visits its objects in a ring, a few in each frame or one in several.</summary>
public abstract class Scheduler<T>
{
    protected readonly List<T> _Registry = [];

    private int _maxRegistryCount;
    private int _cursor;
    private float _budget;
    private Routine? _playRoutine;

    /// <summary>The number of slots in the ring.</summary>
    public int RegistrySize => MaintainConstantLoadAmmount ? _Registry.Count : _maxRegistryCount;

    protected bool _IsPlaying { get; private set; }

    /// <summary>Whether the ring shrinks when objects leave. If not, their slots stay empty and the others keep their pace.</summary>
    protected virtual bool MaintainConstantLoadAmmount => false;

    protected virtual float ObjectsPerFrame => 1;

    public void Register(T target)
    {
        if (!_Registry.Contains(target))
            _Registry.Add(target);

        _maxRegistryCount = Math.Max(_maxRegistryCount, _Registry.Count);
    }

    public void Unregister(T target) => _Registry.Remove(target);

    public void SetMinRegistrySize(int size) => _maxRegistryCount = size;

    public void Play(Component playTarget)
    {
        if (_IsPlaying)
            return;

        _IsPlaying = true;
        _playRoutine = playTarget.StartRoutine(UpdateTask());
    }

    public void Stop()
    {
        _IsPlaying = false;
        _playRoutine?.Stop();
        _playRoutine = null;
    }

    protected abstract void UpdateObject(T target);

    protected virtual IEnumerator UpdateTask()
    {
        while (_IsPlaying)
        {
            if (_Registry.Count == 0)
                yield return null;

            _budget += Math.Max(ObjectsPerFrame, 0);
            int visits = (int)_budget;
            _budget -= visits;
            if (visits == 0)
                yield return null;

            for (; visits > 0 && RegistrySize > 0 && _IsPlaying; visits--)
            {
                if (_cursor >= RegistrySize)
                    _cursor = 0;

                if (_cursor < _Registry.Count)
                    Visit(_Registry[_cursor]);
                else
                    yield return null;

                _cursor = _cursor + 1 < RegistrySize ? _cursor + 1 : 0;
            }

            yield return null;
        }
    }

    /// <summary>A failing object does not stop the others.</summary>
    protected void Visit(T target)
    {
        try
        {
            UpdateObject(target);
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, target);
        }
    }
}
