namespace Brakmoor.Client.Ui.Framework;

/// <summary>A badge whose path is set at run time. It shows nothing until then.</summary>
public class DynamicBadgeNotificationWidget : AnimatedBadgeNotificationWidget
{
    private bool _isCreated;

    protected override bool InitializeOnAwake => Path != NullPath;

    /// <summary>Binds the badge to another path, whose count is shown without animation.</summary>
    public void SetPath(string path)
    {
        if (path == Path)
            return;

        Path = path;

        // A component that was never created gets no destroy callback, and would stay registered.
        if (!_isCreated)
            return;

        DeInitialize();
        Initialize();
    }

    protected override void OnCreated()
    {
        _isCreated = true;
        base.OnCreated();
    }
}
