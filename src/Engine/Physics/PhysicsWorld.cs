using Solver = Jitter2.World;

namespace Brakmoor.Engine.Physics;

/// <summary>The bodies and colliders of one world, advanced in fixed steps, and the casts against them.</summary>
public sealed partial class PhysicsWorld : IDisposable
{
    private readonly List<PhysicsComponent> _changed = [];
    private Solver? _solver;
    private bool _groundChanged;

    internal PhysicsWorld()
    {
        Triggers = new TriggerWatch(Bodies);
        Contacts = new ContactWatch();
    }

    public Vector3 Gravity { get; set; } = new(0, -9.81f, 0);
    public LayerMatrix Layers { get; } = new();

    internal List<RigidBody> Bodies { get; } = [];
    internal TriggerWatch Triggers { get; }
    internal ContactWatch Contacts { get; }

    /// <summary>Created on first use: most worlds of menus and tests never need one.</summary>
    internal Solver Solver => _solver ??= new Solver
    {
        BroadPhaseFilter = new PairFilter(Layers),
        NarrowPhaseFilter = Contacts,
        // Otherwise the order of the contacts depends on what other worlds of the process have created before.
        SolveMode = Jitter2.SolveMode.Deterministic,
        // Keeps bodies above the ground after falls of up to 60 m, at half the cost of the defaults.
        CcdIterations = 2,
        CcdVelocityThreshold = 3,
    };

    public void Dispose()
    {
        _solver?.Dispose();
        _solver = null;
    }

    /// <summary>One step, followed by its contact and trigger events.</summary>
    internal void Step(float seconds)
    {
        CatchUp();
        if (_solver == null)
            return;

        foreach (var body in Bodies)
        {
            if (_groundChanged)
                body.Wake();
            body.BeginStep(this, seconds);
        }
        _groundChanged = false;
        _solver.Step(seconds, multiThread: false);
        foreach (var body in Bodies)
            body.EndStep();

        Triggers.Look();
        Contacts.Report();
        Triggers.Report();
    }

    /// <summary>Runs between a frame's steps and its updates: interpolates transforms and clears the last frame's held forces.</summary>
    internal void BeginFrame(float stepBlend)
    {
        CatchUp();
        foreach (var body in Bodies)
        {
            body.ReleaseHeldPushes();
            if (body.Interpolates)
                body.Show(stepBlend);
        }
    }

    internal void NoteChange(PhysicsComponent component) => _changed.Add(component);

    /// <summary>Called when a static collider is removed, so that bodies sleeping on it fall.</summary>
    internal void NoteLostGround() => _groundChanged = true;

    /// <summary>Applies the components' pending changes to the solver.</summary>
    internal void CatchUp()
    {
        if (_changed.Count == 0)
            return;

        // A changed collider also marks its body dirty, which appends the body to the list.
        for (int i = 0; i < _changed.Count; i++)
        {
            var component = _changed[i];
            component.IsChanged = false;
            try
            {
                if (component.Physics == this)
                    component.CatchUp(this);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, component);
            }
        }
        _changed.Clear();
    }
}
