namespace MorvelLib.UI;

/// <summary>Shows notification screens one at a time on the pop-up canvas. Screens of the class that was shown last go first.</summary>
public class NotificationGui : Component
{
    [Dependency] protected readonly Gui _gui = null!;

    private readonly OrderedDictionary<Type, Queue<SceneObject>> _dict = [];
    private SceneObject? _activeScreen;

    /// <summary>Queues a new screen and returns it, or null if its template is missing.</summary>
    public T? Show<T>() where T : Component => Show(typeof(T))?.Get<T>();

    public void Close<T>(T screen) where T : Component
    {
        if (_activeScreen == screen.SceneObject)
            _activeScreen = null;

        if (_dict.TryGetValue(typeof(T), out var queue))
            _dict[typeof(T)] = new Queue<SceneObject>(queue.Where(waiting => waiting != screen.SceneObject));

        screen.Destroy();
        ShowNext(typeof(T));
    }

    /// <summary>Returns the waiting screens of a class, followed by the one on display.</summary>
    public List<T> GetQueued<T>() where T : Component => _dict.TryGetValue(typeof(T), out var queue)
        ? [.. queue.Append(_activeScreen).Select(screen => screen.IfAlive()?.Get<T>()).OfType<T>()]
        : [];

    protected override void OnCreated() => this.Inject();

    protected SceneObject? Show(Type screenClass)
    {
        if (CreateScreen(screenClass) is not { } screen)
            return null;

        _dict.TryAdd(screenClass, []);
        _dict[screenClass].Enqueue(screen);
        ShowNext(screenClass);
        return screen;
    }

    protected virtual void ShowNext(Type screenClass)
    {
        if (_activeScreen != null)
            return;

        if (_dict.TryGetValue(screenClass, out var queue) && queue.TryDequeue(out _activeScreen))
        {
            _activeScreen.IsActive = true;
            _activeScreen.Index = int.MaxValue;
            _gui.SetDimmed(true);
            return;
        }

        _dict.Remove(screenClass);
        _gui.SetDimmed(_gui.AnyVisibleDialog);
        if (_dict.Count > 0)
            ShowNext(_dict.GetAt(0).Key);
    }

    protected SceneObject? CreateScreen(Type screenClass)
    {
        if (_gui.FindTemplate(screenClass.Name)?.Create() is not { } screen)
            return null;

        screen.Name = screenClass.Name;
        screen.IsActive = false;
        _gui.PopUpCanvas.SceneObject.AddChild(screen);
        return screen;
    }
}
