/*
 * Queues messages and plays them one at a time: Show adds to the queue, and ShowAll slides each
 * toast in, holds it for three seconds, slides it out and destroys it.
 */
using System.Collections;

namespace Brakmoor.Client.Ui.Kit;

/// <summary>The place where toasts drop in, one after the other.</summary>
public sealed class Toasts : Element
{
    private readonly Queue<Toast> _waiting = [];
    private bool _isBusy;

    public void Show(Toast toast)
    {
        _waiting.Enqueue(toast);
        // A running loop will reach the new toast by itself. While the element is not running, the
        // toast waits for OnEnabled.
        if (!_isBusy && IsRunning)
            StartRoutine(ShowAll());
    }

    protected override void OnEnabled() => StartRoutine(ShowAll());

    protected override void OnDisabled() => Children = [];

    private IEnumerator ShowAll()
    {
        _isBusy = true;
        while (_waiting.TryDequeue(out var toast))
        {
            SceneObject.AddChild(toast);
            yield return this.Run(.26f, t => Lift(toast, 1 - Ease.Pop(t)));
            yield return Wait.RealSeconds(3);
            yield return this.Run(.18f, t => Lift(toast, Ease.In(t)));
            toast.Destroy();
        }
        _isBusy = false;
    }

    private static void Lift(Toast toast, float away) => toast.Box.LocalPosition = new Vector3(0, away * 260, 0);
}
