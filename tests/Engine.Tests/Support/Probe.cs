/*
 * Passes the name of each lifecycle callback, along with the component itself, to one delegate, so
 * a test can act inside a callback or record the order. The list constructor adds to a list that
 * the caller owns and may share among probes; the parameterless one discards the reports.
 */
namespace Brakmoor.Engine.Tests;

/// <summary>A component that reports each of its callbacks.</summary>
internal sealed class Probe(Action<Probe, string> tell) : Component
{
    /// <summary>Notes its callbacks as "name callback".</summary>
    public Probe(List<string> calls, string name) : this((_, callback) => calls.Add($"{name} {callback}")) { }

    public Probe() : this((_, _) => { }) { }

    protected override void OnCreated() => tell(this, "created");
    protected override void OnEnabled() => tell(this, "enabled");
    protected override void OnStart() => tell(this, "start");
    protected override void OnFixedUpdate() => tell(this, "fixed");
    protected override void OnUpdate() => tell(this, "update");
    protected override void OnLateUpdate() => tell(this, "late");
    protected override void OnDisabled() => tell(this, "disabled");
    protected override void OnDestroyed() => tell(this, "destroyed");
}
