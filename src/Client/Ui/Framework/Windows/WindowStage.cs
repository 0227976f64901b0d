namespace Brakmoor.Client.Ui.Framework;

/// <summary>Moves windows between the pool and their host canvases, and gives the keyboard to the topmost one.</summary>
internal sealed class WindowStage
{
    private readonly World _world;
    private readonly ResourceCachePool _WindowsPool = new() { SceneObject = { Name = "WindowsPool" } };
    private readonly Canvas _CriticalWindowsHost = new() { Name = "CriticalWindowsHost", Order = short.MaxValue };

    // In the order in which they opened.
    private readonly List<OpenedWindowDescriptor> _shown = [];

    public WindowStage(World world, IResourceCacheProvider templates)
    {
        _world = world;
        world.Scenes.Lasting.Add(_WindowsPool);
        world.Scenes.Lasting.Add(_CriticalWindowsHost);
        _WindowsPool.Initialize(templates);
    }

    /// <summary>Takes a window from the pool and adds it to its host. Logs an error and returns null if there is no template.</summary>
    public OpenedWindowDescriptor? Take(WindowDescriptor descriptor)
    {
        if (_WindowsPool.Pop<WindowBase>(descriptor.Name) is not { } window)
            return null;

        window.Id = descriptor.Id;
        window.BackgroundButtonSupported = descriptor.WindowParameters.BackgroundButtonSupported;
        var host = HostFor(descriptor.WindowParameters);
        host.SceneObject.AddChild(window);
        if (host == _CriticalWindowsHost && !descriptor.WindowParameters.Critical)
            window.SceneObject.Index = _shown.Count(other => !other.Parameters.Critical);

        _shown.Add(new OpenedWindowDescriptor(window, descriptor));
        return _shown[^1];
    }

    /// <summary>Fades the window out, then pools or destroys it.</summary>
    public void Dismiss(OpenedWindowDescriptor opened)
    {
        Forget(opened);
        opened.Window.IfAlive()?.Hide(() => Stow(opened));
    }

    /// <summary>Destroys a window that could not be set up.</summary>
    public void Discard(OpenedWindowDescriptor opened)
    {
        Forget(opened);
        opened.Window.Destroy();
    }

    public void ClearPool() => _WindowsPool.ClearPools();

    public void PassKeyboard()
    {
        var front = _shown.OrderBy(opened => (opened.Parameters.Critical, opened.Parameters.OverHeader)).LastOrDefault();
        if (front == null || front.Window.IsInFront)
            return;

        _world.Screen.Keyboard.Focus = null;
        foreach (var opened in _shown)
            opened.Window.IsInFront = opened == front;
    }

    // Between two scenes, only the persistent host exists.
    private Element HostFor(WindowParameters parameters)
    {
        UIManager? manager = null;
        if (parameters.Critical || !ContainerExtensions.GetDependencyIfReady(ref manager))
            return _CriticalWindowsHost;

        return parameters.OverHeader ? manager.OverheadWindowsHost : manager.WindowsHost;
    }

    private void Forget(OpenedWindowDescriptor opened)
    {
        if (opened.Window.IsInFront)
            _world.Screen.Keyboard.Focus = null;

        opened.Window.IsInFront = false;
        _shown.Remove(opened);
        PassKeyboard();
    }

    private void Stow(OpenedWindowDescriptor opened)
    {
        if (!opened.Parameters.Cache)
        {
            opened.Window.Destroy();
            return;
        }

        opened.Window.Reset();
        _WindowsPool.Push(opened.Window, opened.Descriptor.Name);
    }
}
