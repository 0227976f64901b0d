namespace Brakmoor.Playground.Ground;

/// <summary>A panel of lines that are refreshed in every frame, with buttons below them.</summary>
internal sealed class Readout : Plate
{
    private readonly Func<IEnumerable<string>> _ask;
    private readonly Body _lines;

    public Readout(string title, Func<IEnumerable<string>> ask, params (string Words, Action Click)[] buttons) : base(Hue.OverHangar)
    {
        _ask = ask;
        Width = 560;
        Flow = Flow.Column;
        Padding = Space.Panel;
        Gap = Space.Part;
        Children =
        [
            new Heading { Value = title },
            _lines = new Body { Lines = 0, IsPlain = true },
            .. buttons.Select(button => new Button(button.Words) { Clicked = button.Click }.SceneObject),
        ];
    }

    /// <summary>Shows readouts side by side along the top of the screen.</summary>
    public static void Show(World world, params Readout[] readouts) => world.Add(new Canvas
    {
        Children = [.. readouts.Select((readout, i) => readout.PlacedAt(Space.Edge + i * (560 + Space.Panel)))],
    });

    protected override void OnLateUpdate() => _lines.Value = string.Join('\n', _ask());

    private SceneObject PlacedAt(float left)
    {
        Left = left;
        Top = 96;
        return this;
    }
}
