using Brakmoor.Engine.Input;
using Brakmoor.Engine.Scenes;
using Brakmoor.Engine.Ui;

namespace Brakmoor.Testing;

/// <summary>Operates a world's screens with mouse and keyboard, as a player does: what is hidden or covered cannot be clicked.</summary>
public sealed class UiDriver(World world)
{
    private InputFeed Feed => world.Input.Feed;

    /// <summary>Clicks the middle of an element, once it is not held down any more. Fails if something else lies on top of it.</summary>
    public void Click(SceneObject element)
    {
        PointAt(element);
        WaitWhile(() => Met(element)?.GetAbove<Control>() is { IsHeldDown: true });
        Press(Key.MouseLeft);
    }

    /// <summary>Clicks the one control that shows this text.</summary>
    /// <param name="text">Its key, so that a test outlasts a change of the wording, or the text itself.</param>
    public void Click(string text)
    {
        Wait();
        var controls = FindControls(text).ToList();
        Assert.True(controls.Count == 1, $"{controls.Count} controls within reach say \"{world.Screen.Language.Get(text)}\".");
        Click(controls[0]);
    }

    /// <summary>Clicks whatever is at a point, in screen pixels.</summary>
    public void ClickAt(Vector2 point)
    {
        Wait();
        Feed.Click(point);
        Wait();
    }

    /// <summary>Moves the mouse to the middle of an element. Fails if something else lies on top of it.</summary>
    public void PointAt(SceneObject element)
    {
        Wait();
        Assert.True(CanReach(element), $"{element.Path} cannot be reached: the pointer meets {Met(element)?.Path ?? "nothing"}.");
        Feed.MoveMouse(MiddleOf(element));
        Wait();
    }

    /// <summary>Presses at a point, moves by some pixels, comes to rest and lets go.</summary>
    public void Drag(Vector2 from, Vector2 way)
    {
        const int Steps = 5;
        Wait();
        Feed.MoveMouse(from);
        Feed.Press(Key.MouseLeft);
        for (int step = 1; step <= Steps; step++)
        {
            Wait();
            Feed.MoveMouse(from + way * step / Steps);
        }
        world.Run(1);
        Feed.Release(Key.MouseLeft);
        Wait();
    }

    /// <summary>Presses a key and lets go, perhaps while another one is held. Enter and Space wait until no button is held down.</summary>
    public void Press(Key key, Key? holding = null)
    {
        if (key is Key.Enter or Key.Space)
            WaitWhile(() => world.FindAll<Control>().Any(control => control.IsHeldDown));
        if (holding is { } held)
            Feed.Press(held);
        Feed.Tap(key);
        if (holding is { } released)
            Feed.Release(released);
        Wait();
    }

    public void Type(string text)
    {
        Feed.Type(text);
        Wait();
    }

    /// <summary>Whether a press on the middle of an element would go to it.</summary>
    public bool CanReach(SceneObject element) =>
        Met(element) is { } met && (met.IsWithin(element) || met.Get<IPointerTarget>() != null && element.IsWithin(met))
        && element.IsActiveInHierarchy;

    /// <summary>Returns the controls within reach that show this text, in the order of the scene.</summary>
    /// <inheritdoc cref="Click(string)"/>
    public IEnumerable<Control> FindControls(string text) => world.FindAll<Text>()
        .Where(shown => shown.Value == world.Screen.Language.Get(text))
        .Select(shown => shown.SceneObject.GetAbove<Control>())
        .OfType<Control>()
        .Where(control => CanReach(control))
        .Distinct();

    private static Vector2 MiddleOf(SceneObject element) => ((Box)element.Transform).ScreenRect.Centre;

    private SceneObject? Met(SceneObject element) => world.Screen.Pointers.HitTest(MiddleOf(element));

    private void WaitWhile(Func<bool> isTooEarly)
    {
        const float MaxSeconds = 2;
        for (float seconds = 0; seconds < MaxSeconds && isTooEarly(); seconds += Clock.Step)
            world.Frame(Clock.Step);
    }

    // At least one frame, and as many as the world needs to consume the input.
    private void Wait()
    {
        do
            world.Frame(Clock.Step);
        while (!Feed.IsEmpty);
    }
}
