using EngineDI.Base;

namespace EngineDI;

/// <summary>A component that injects its dependencies once, when the game is ready or on request, and does nothing before.</summary>
public class InitableComponent : Component, IInitable
{
    public virtual int Priority { get; set; }

    protected bool Initialized { get; set; }

    /// <summary>Initializes the components of an object, and optionally those of its active descendants, in order of priority.</summary>
    public static void Initialize(SceneObject sceneObject, bool recursive)
    {
        var waiting = recursive ? sceneObject.AllBelow<IInitable>() : sceneObject.All<IInitable>();
        foreach (var component in waiting.OrderBy(component => component.Priority))
            component.OnInitDone();
    }

    public virtual void OnInitDone()
    {
        if (Initialized)
            return;

        Initialized = true;
        this.Inject();
        SafeStart();
    }

    protected override void OnStart()
    {
        if (GameInitState.InitComplete)
            OnInitDone();
    }

    protected sealed override void OnUpdate()
    {
        if (Initialized)
            SafeUpdate();
    }

    protected virtual void SafeStart() { }

    protected virtual void SafeUpdate() { }
}
