/*
 * Copies the target's position and rotation to the listener's own object in each late update, from
 * Attach until Detach.
 */
using Brakmoor.Engine.Audio;

namespace Brakmoor.Client.Render.Audio;

/// <summary>Moves the audio listener along with the attached camera.</summary>
public sealed class AudioListenerController : Component
{
    public Transform? Target { get; private set; }

    public void Attach(Transform target) => Target = target;

    public void Detach() => Target = null;

    protected override void OnLateUpdate()
    {
        // Without a living target the listener stays where it last was.
        if (Target != null && Target.SceneObject.IsAlive())
            Transform.SetPositionAndRotation(Target.Position, Target.Rotation);
    }

    [Template(Path.AudioListenerPath)]
    private static SceneObject Build() => new() { Components = [new AudioListener(), new AudioListenerController()] };
}
