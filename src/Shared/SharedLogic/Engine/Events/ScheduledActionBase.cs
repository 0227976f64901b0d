namespace MorvelLib.SharedLogicBase;

/// <summary>The queue of one deferred event: what a command schedules is delivered once the command has finished.</summary>
public abstract class ScheduledActionBase<TCall>
{
    private readonly List<TCall> _calls = [];
    private bool _inExec;

    protected ScheduledActionBase(IScheduledActionCaller manager) => manager.OnExecuteScheduled += Execute;

    protected void Enqueue(TCall call) => _calls.Add(call);

    protected abstract void Deliver(TCall call);

    private void Execute()
    {
        if (_inExec || _calls.Count == 0)
            return;

        _inExec = true;
        try
        {
            // By index: a subscriber may schedule further calls, which belong to this flush.
            for (int i = 0; i < _calls.Count; i++)
                Deliver(_calls[i]);
        }
        finally
        {
            _calls.Clear();
            _inExec = false;
        }
    }
}
