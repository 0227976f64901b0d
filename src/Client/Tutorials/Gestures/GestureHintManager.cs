using System.Collections;
using Brakmoor.Client.Content;

namespace Brakmoor.Client.Tutorials;

/// <summary>Shows gestures by name. They are pooled: one that has faded out is reused.</summary>
public sealed class GestureHintManager : Element
{
    public const string TemplatePath = "Tutorial/GestureHintManager";

    [Dependency] private readonly ResourceCaches _ResourceCaches = null!;

    private readonly List<GestureHint> _GesturesCache = [];

    [Template(TemplatePath)]
    public GestureHintManager() => Components = [new Canvas { Order = TutorialOrder.Gesture, OverridesOrder = true }];

    /// <summary>The gestures that are on the screen and not fading out.</summary>
    public IEnumerable<GestureHint> Shown => _GesturesCache.Where(gesture => gesture.IsShown);

    /// <summary>Returns a free, inactive gesture.</summary>
    /// <exception cref="KeyNotFoundException">There is no such gesture.</exception>
    public GestureHint GetGesture(string name)
    {
        if (_GesturesCache.Find(gesture => gesture.Name == name && !gesture.IsActive) is { } free)
            return free;

        var created = _ResourceCaches.Gestures.Get(name).SceneObject.Template!.Create<GestureHint>()!;
        created.Name = name;
        created.IsActive = false;
        World.Place(created, SceneObject, false);
        _GesturesCache.Add(created);
        return created;
    }

    /// <param name="position">In screen pixels.</param>
    public GestureHint ShowGesture(string name, Vector3 position)
    {
        var gesture = GetGesture(name);
        gesture.Target = null;
        gesture.Show();
        gesture.Box.Position = position;
        return gesture;
    }

    /// <summary>Shows a gesture that stays on an element when that moves or the window is resized.</summary>
    public GestureHint ShowGesture(string name, Element target)
    {
        var gesture = ShowGesture(name, new Vector3(target.Box.ScreenRect.Centre, 0));
        gesture.Target = target;
        return gesture;
    }

    /// <summary>Shows a gesture after a delay and hides it once a condition holds. If it holds earlier, nothing is shown.</summary>
    public void ShowCleverGesture(string id, float delay, Element target, Func<bool> hideCondition)
    {
        StartRoutine(ShowUntilDone());

        IEnumerator ShowUntilDone()
        {
            for (float waited = 0; waited < delay; waited += Clock.Delta)
            {
                if (hideCondition())
                    yield break;
                yield return null;
            }

            var gesture = ShowGesture(id, target);
            yield return Wait.Until(hideCondition);
            gesture.Hide();
        }
    }

    protected override void OnCreated() => this.Inject();
}
