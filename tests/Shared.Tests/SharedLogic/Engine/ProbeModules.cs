/*
 * Supplies a tiny set of modules on which the engine can be tested without the game's rules.
 * CounterModule declares the commands and ConcreteCounterModule is its concrete form, which needs
 * PartnerModule and is needed by it in turn. Switches let a test make building or serializing
 * fail.
 */
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

/// <summary>The definitions of the small engine that the modules of this file make up.</summary>
public sealed class ProbeTables;

/// <summary>Registered by a test that wants a module to fail.</summary>
public enum ProbeFault
{
    None,
    Constructor,
    Injection,
}

[Record]
public sealed class ProbeState
{
    [Key(0)] public int Total { get; set; }
}

/// <summary>Declares the commands, although only its subclass is ever created.</summary>
public class CounterModule : SharedLogicModule<ProbeState>
{
    /// <summary>
    /// The base class has to provide the caller before this body runs.
    /// </summary>
    public CounterModule() => Added = new ScheduledAction<int>(ScheduledActionCaller);

    public ScheduledAction<int> Added { get; }

    public int Total => State.Total;

    public bool SeesCommand => IsCommandRunning;

    public bool Unwritable { get; set; }

    public override byte[] SerializedState => Unwritable ? throw new IOException() : base.SerializedState;

    [SharedCommand]
    private int Add(int factor, int amount)
    {
        Added.Schedule(amount);
        return State.Total += SeesCommand ? amount * factor : 0;
    }

    [SharedCommand]
    private void Fail(bool withCode) => throw (withCode ? new ResponseException(ResponseCode.BANNED) : new IOException());
}

public sealed class ConcreteCounterModule : CounterModule
{
    [Dependency] private readonly PartnerModule _partner = null!;

    public PartnerModule Partner => _partner;
}

public sealed class PartnerModule : SharedLogicModule<ProbeState>, IDependent
{
    /// <summary>
    /// Asks for the base class and receives the subclass instance.
    /// </summary>
    [Dependency] private readonly CounterModule _counter = null!;

    public PartnerModule() => FailAt(ProbeFault.Constructor);

    public CounterModule Counter => _counter;

    public void OnInjected() => FailAt(ProbeFault.Injection);

    private void FailAt(ProbeFault step)
    {
        // Called from the constructor too, so the container must be available by then.
        if (Container.Resolve<ProbeFault>() == step)
            throw new IOException();
    }
}
