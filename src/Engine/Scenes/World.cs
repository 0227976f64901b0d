using Brakmoor.Engine.Audio;
using Brakmoor.Engine.Navigation;
using Brakmoor.Engine.Physics;
using Brakmoor.Engine.Rendering;
using Brakmoor.Engine.Ui;

namespace Brakmoor.Engine.Scenes;

/// <summary>The objects that exist and the order in which a frame calls them. Needs no window: tests step it by hand.</summary>
public sealed class World : IDisposable
{
    private readonly Queue<Component> _starting = [];
    private readonly CallList _fixedUpdates = new(Callback.FixedUpdate);
    private readonly CallList _updates = new(Callback.Update);
    private readonly CallList _lateUpdates = new(Callback.LateUpdate);
    private readonly List<SceneObject> _doomed = [];

    /// <param name="dataFolder">The folder of the player's files; with null, preferences are kept in memory only.</param>
    public World(string? dataFolder = null)
    {
        Routines = new Routines(Clock);
        DelayedCalls = new DelayedCalls(Clock);
        Scenes = new SceneList(this);
        Application = new Application(dataFolder);
        Preferences = new Preferences(dataFolder);
        Screen = new Screen(this);
        Application.PauseChanged += _ => Preferences.Save();
    }

    /// <summary>Raised at the rendering stage of the frame; a window draws here.</summary>
    public event Action? Drawing;

    /// <summary>Raised by <see cref="MakeCurrent"/>. Ambient state, such as a game's container, switches to this world here.</summary>
    public event Action? MadeCurrent;

    public Clock Clock { get; } = new();

    /// <summary>General-purpose random numbers. Every world produces the same sequence until it is seeded.</summary>
    public RandomSource Random { get; } = new();

    public SceneList Scenes { get; }

    public ResourceStore Resources { get; } = new();

    public Preferences Preferences { get; }

    public PhysicsWorld Physics { get; } = new();

    public Navigator Navigation { get; } = new();

    public InputState Input { get; } = new();

    public Application Application { get; }

    public Screen Screen { get; }

    public Stage Stage { get; } = new();

    public AudioWorld Audio { get; } = new();

    /// <summary>The objects without a parent, scene by scene.</summary>
    public IEnumerable<SceneObject> Roots => Scenes.Loaded.Append(Scenes.Lasting).SelectMany(scene => scene.Roots);

    internal Routines Routines { get; }
    internal DelayedCalls DelayedCalls { get; }

    /// <summary>Adds a tree to the active scene: its created and enabled callbacks run inside this call.</summary>
    public SceneObject Add(SceneObject root) => Scenes.Active.Add(root);

    /// <inheritdoc cref="Add(SceneObject)"/>
    public T Add<T>(T component) where T : Component
    {
        Add(component.SceneObject);
        return component;
    }

    /// <summary>Makes this the world that ambient state refers to. Every frame does so, and so does disposing.</summary>
    public void MakeCurrent() => MadeCurrent?.Invoke();

    /// <summary>Runs one frame that took the given real time.</summary>
    public void Frame(float seconds)
    {
        MakeCurrent();
        Clock.Advance(seconds);
        Input.BeginFrame();
        Screen.BeginFrame();
        Resources.Loads.Step();

        while (Clock.TakeStep())
        {
            _fixedUpdates.CallAll();
            Physics.Step(Clock.Step);
        }
        Physics.BeginFrame(Clock.StepBlend);

        StartNew();
        _updates.CallAll();
        DelayedCalls.Step();
        Routines.Step();
        _lateUpdates.CallAll();
        DestroyDoomed();

        Audio.Step(Clock.RealDelta, isMuted: Application.IsPaused);
        Screen.Refresh();
        Drawing.CallEach();
        Routines.StepAfterDrawing();
    }

    /// <summary>Runs frames of equal length until the given real time has passed.</summary>
    public void Run(float seconds, int framesPerSecond = 50)
    {
        for (int left = (int)MathF.Round(seconds * framesPerSecond); left > 0; left--)
            Frame(1f / framesPerSecond);
    }

    /// <summary>Shuts down as the program does: pauses, quits, destroys every object and saves the preferences.</summary>
    public void Dispose()
    {
        MakeCurrent();
        Application.Close();
        Scenes.Clear();
        Physics.Dispose();
        Preferences.Save();
    }

    internal void Enter(Component component)
    {
        if (component.IsStarted)
            CallRepeatedly(component);
        else
            _starting.Enqueue(component);
    }

    internal void Leave(Component component)
    {
        _fixedUpdates.Remove(component);
        _updates.Remove(component);
        _lateUpdates.Remove(component);
    }

    internal void DestroyLater(SceneObject sceneObject) => _doomed.Add(sceneObject);

    private void StartNew()
    {
        while (_starting.TryDequeue(out var component))
        {
            if (!component.IsRunning || component.IsStarted)
                continue;

            component.Start();
            if (component.IsRunning)
                CallRepeatedly(component);
        }
    }

    private void CallRepeatedly(Component component)
    {
        _fixedUpdates.Add(component);
        _updates.Add(component);
        _lateUpdates.Add(component);
    }

    private void DestroyDoomed()
    {
        for (int i = 0; i < _doomed.Count; i++)
            _doomed[i].DestroyNow();
        _doomed.Clear();
    }
}
