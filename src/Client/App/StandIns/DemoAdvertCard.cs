/*
 * Counts five seconds down with a ring and a number, and closes with true at zero. Setup fills
 * _left, OnUpdate takes the frame's time from it, and ShowTime passes it on to both displays. The
 * skip button ends the card earlier, and then the result is not true.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.App;

/// <summary>Shown in place of a rewarded video. Its result is true if it ran to its end.</summary>
[Window("DemoAdvertCard")]
public sealed class DemoAdvertCard : WindowBase<bool>
{
    public const float Seconds = 5;

    private readonly CountdownRing _ring;
    private readonly Title _seconds;
    private float _left;

    [Template("Prefabs/UI/Windows/DemoAdvertCard")]
    public DemoAdvertCard() => Content =
    [
        new Panel
        {
            Width = 1344, Flow = Flow.Column, Padding = Space.Panel, Gap = 28,
            Children =
            [
                new Element
                {
                    Height = 660, Clips = true,
                    Children =
                    [
                        new Poster { Inset = 0 },
                        new Row
                        {
                            Left = Space.Edge, Bottom = Space.Panel, Gap = 20,
                            Children = [new Icon("brand", 72) { Colour = Hue.Gorse }, new Display { Value = Game.Name }],
                        },
                        _ring = new CountdownRing
                        {
                            Right = Space.Panel, Top = Space.Panel, Width = 104, Height = 104, Children = [_seconds = new Title()],
                        },
                    ],
                },
                new Row
                {
                    Height = 104, Gap = 24,
                    Children =
                    [
                        new Icon("advert", 64) { Colour = Hue.Fog },
                        new Column
                        {
                            Grow = 1, Flow = Flow.CentredColumn,
                            Children = [new Heading("Menu/Advert/Title"), new Body("Menu/Advert/Hint") { Colour = Hue.Fog }],
                        },
                        CloseButton = new Button("Menu/Advert/Skip") { Width = 264, Height = 80 },
                    ],
                },
            ],
        },
    ];

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        // The time starts here and not in the constructor; ShowTime follows so that the full ring
        // and the 5 are there before the first update.
        _left = Seconds;
        ShowTime();
    }

    // It does not run on below another window, and a long frame, as after minimising, counts for little.
    protected override void OnUpdate()
    {
        if (!IsInFront)
            return;

        // One frame counts for a second at most: with 4.5 left, a frame of 30 seconds leaves 3.5.
        // The lower bound keeps the ring's share from falling below 0.
        _left = Math.Max(0, _left - Math.Min(Clock.RealDelta, 1));
        ShowTime();
        if (_left > 0)
            return;

        CloseWith(true);
    }

    /// <summary>
    /// Rounding up keeps the number above 0 until the time is out: 4.2 seconds left show a 5 and a
    /// ring share of 0.84.
    /// </summary>
    private void ShowTime()
    {
        _ring.Remaining = _left / Seconds;
        _seconds.Number = (long)MathF.Ceiling(_left);
    }

    private sealed class CountdownRing : Graphic
    {
        private const float Radius = 46, Thickness = 8;

        /// <summary>0 to 1.</summary>
        public float Remaining { get; set => Restyle(ref field, value); }

        protected override void Draw(Pen pen)
        {
            pen.Disc(pen.Area.Centre, pen.Area.Width / 2, Hue.OverBattle);
            pen.Arc(pen.Area.Centre, Radius, Thickness, 0, 360, Hue.Iron);
            // Drawn last, over the full iron ring, which shows where time has gone. The end stays
            // at 360 and the start moves: 1.25 seconds left are a share of 0.25, an arc from 270
            // to 360.
            pen.Arc(pen.Area.Centre, Radius, Thickness, 360 * (1 - Remaining), 360, Hue.Gorse);
        }
    }
}
