/*
 * Registers a template for each gesture name under GestureHint.Folder, so that GestureHintManager
 * can create a gesture from its name alone.
 */
namespace Brakmoor.Client.Tutorials;

/// <summary>The names of the gestures.</summary>
public static class Gestures
{
    public const string Click = "Arm_single_tap", Drive = "Arm_swipe_up", Hold = "Arm_hold", Arrow = "Arrow_down";
    public const string LookLeft = "Arm_swipe_left", LookRight = "Arm_swipe_right";

    [Catalogue]
    public static void AddTo(ResourceStore resources)
    {
        Add(Click, () => new ClickGesture());
        Add(Drive, () => new DriveGesture());
        Add(Hold, () => new HoldGesture());
        Add(Arrow, () => new ArrowGesture());
        // One class serves both directions; the sign mirrors the slide, the chevrons' places and
        // their pictures.
        Add(LookLeft, () => new LookGesture(way: -1));
        Add(LookRight, () => new LookGesture(way: 1));

        void Add(string name, Func<GestureHint> create) => resources.AddTemplate($"{GestureHint.Folder}/{name}", () => create());
    }
}
