using Brakmoor.Playground.Picture;

namespace Brakmoor.Playground.Ground;

/// <summary>Mouse and keys, and what the system tells the program.</summary>
internal static class SystemPage
{
    [Page("system", "Input and system as the engine sees them. W A S D drive; Escape frees a captured mouse.")]
    private static void Show(World world)
    {
        var (input, application) = (world.Input, world.Application);
        string typed = "", pasted = "";
        world.Add(Samples.Yard());
        world.Add(Orbit.Camera(new(0, 4, -14), new(0, 4, 0)));
        world.Add(Samples.Crawler(Samples.Paint(), Vector3.Zero)).AddComponent(new EveryFrame((own, _) =>
        {
            own.Position += input.KeyStick.OnGround() * 5 * world.Clock.Delta;
            input.CapturesMouse &= !input.WasPressed(Key.Escape);
            typed += input.Text;
        }));
        Readout.Show(
            world,
            new Readout("Input", () => [.. Describe(input), $"Typed: {typed}"], ("Capture the mouse", () => input.CapturesMouse = true)),
            new Readout(
                "System",
                () => [.. Describe(application), $"Pasted: {pasted}"],
                ("Copy what was typed", () => application.Clipboard = typed),
                ("Paste", () => pasted = application.Clipboard),
                ("Quit", application.Quit)));

        input.Feed.Type("injected");
    }

    private static string[] Describe(InputState input) =>
    [
        $"Mouse at {input.Mouse.Position}, moved by {input.Mouse.Delta}",
        $"Touches: {input.Touches.Count}, wheel: {input.Wheel}",
        $"Held: {string.Join(" ", Enum.GetValues<Key>().Where(input.IsHeld))}",
        $"Stick: {input.KeyStick:0.00}",
    ];

    private static string[] Describe(Application application) =>
    [
        $"Screen: {application.ScreenSize.Width} x {application.ScreenSize.Height}",
        $"Focus: {application.HasFocus}, paused: {application.IsPaused}",
        $"Language: {application.Language}",
    ];
}
