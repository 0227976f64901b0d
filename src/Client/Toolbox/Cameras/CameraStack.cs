/*
 * Keeps the cameras in a list whose last element is the top. Push and Pop switch the old top off,
 * change the list and switch the new top on, in that order, because SwitchTop acts on whichever
 * camera is last at that moment.
 */
using Brakmoor.Engine.Audio;

namespace Brakmoor.Client.Toolbox;

/// <summary>Several cameras of which only the one on top is enabled. The bottom one is never popped.</summary>
public sealed class CameraStack : Component
{
    private readonly List<Camera> _cameras = [];

    /// <summary>A camera is about to be switched on or off.</summary>
    public event Action<Camera, bool>? OnCameraChanged;

    public IReadOnlyList<Camera> Cameras => _cameras;

    public Camera? TopCamera => _cameras is [.., var top] ? top : null;

    public void Push(Camera? camera)
    {
        if (camera.IfAlive() is not { } pushed)
        {
            EngineLog.Error("Can't push null to camera stack", this);
            return;
        }

        // A camera that is already listed moves to the top instead of being listed twice.
        _cameras.Remove(pushed);
        SwitchTop(false);
        _cameras.Add(pushed);
        SwitchTop(true);
    }

    public void Pop()
    {
        if (_cameras.Count <= 1)
            return;

        SwitchTop(false);
        _cameras.RemoveAt(_cameras.Count - 1);
        SwitchTop(true);
    }

    /// <summary>
    /// A camera below the top is already off and only leaves the list; the top goes through Pop, so
    /// that the next one is switched on.
    /// </summary>
    public void RemoveCamera(Camera camera)
    {
        if (camera == TopCamera)
            Pop();
        else
            _cameras.Remove(camera);
    }

    internal static void Switch(Camera camera, bool isOn)
    {
        camera.IsEnabled = isOn;
        camera.SceneObject.Get<AudioListener>()?.IsEnabled = isOn;
    }

    private void SwitchTop(bool isOn)
    {
        // A listed camera may have been destroyed since; it is then passed over without an event.
        if (TopCamera.IfAlive() is not { } top)
            return;

        OnCameraChanged?.Invoke(top, isOn);
        Switch(top, isOn);
    }
}
