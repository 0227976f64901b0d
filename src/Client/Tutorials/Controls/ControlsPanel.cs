/*
 * Lays the controls tutorial over the HUD: a dimming layer with a hole around the page's subject,
 * and a plate with the page, its progress and a button. Show swaps the content, while the owner
 * fades the two canvas groups and answers NextRequested; the panel does not turn pages itself.
 * Dimming measures its subject again in each late update, so the hole follows a HUD element that
 * moves or changes size.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tutorials;

/// <summary>Dims the battle, except for one part of the HUD, and shows a page about it. Enter and Space press its button.</summary>
public sealed class ControlsPanel : Element
{
    private const int Order = 900;
    private const float WideWidth = 1104, NarrowWidth = 768;

    private readonly Dimming _dimming;
    private readonly Panel _plate;
    private readonly Element _page;
    private readonly Bar _progress;
    private readonly Amount _number;
    private readonly Button NextButton;

    public ControlsPanel()
    {
        Inset = 0;
        Components = [new Canvas { Order = Order, OverridesOrder = true }, MainCanvasGroup];
        Children =
        [
            _dimming = new Dimming { CatchesPointer = true },
            _plate = new Panel
            {
                Width = WideWidth, Height = 680,
                Children =
                [
                    _page = new Element { Inset = new Edges(40, 20, 40, 136), Components = [HintCanvasGroup] },
                    new Row
                    {
                        Left = 40, Right = 40, Bottom = Space.Panel, Height = 96, Gap = Space.Part,
                        Children =
                        [
                            _progress = new Bar(Hue.Bone) { Width = 160, Height = 16 },
                            _number = new Amount { Colour = Hue.Fog, Grow = 1 },
                            new KeyHint(Key.Enter),
                            NextButton = new Button { Width = 280, Height = 96, Role = Role.Main, Clicked = () => NextRequested?.Invoke() },
                        ],
                    },
                ],
            },
        ];
    }

    public event Action? NextRequested;

    public CanvasGroup MainCanvasGroup { get; } = new() { Alpha = 0 };

    /// <summary>
    /// Fades the page alone, so the dimming, the progress and the button stay in sight between
    /// pages.
    /// </summary>
    public CanvasGroup HintCanvasGroup { get; } = new();

    /// <summary>
    /// Takes over the page's text and cards, which the next call destroys. The index counts from 0.
    /// </summary>
    public void Show(ControlsPage page, int index, int count)
    {
        page.Text.Left = 0;
        page.Text.Right = 0;
        // The row of cards starts at 92 and the cards are 336 high, so they end at 428, and 444
        // leaves 16 above the text.
        page.Text.Top = 444;
        // Walks a copy, because destroying a child can alter the list it is in.
        foreach (var former in _page.Children.ToArray())
            former.DestroyNow();
        _page.Children =
        [
            new Title(page.TitleKey) { Left = 0, Right = 0, Top = 0 },
            new Row { Left = 0, Right = 0, Top = 92, Gap = Space.Part, Children = [.. page.Cards.Select(card => card.SceneObject)] },
            page.Text,
        ];
        _plate.Width = page.IsAside ? NarrowWidth : WideWidth;
        // Half of 768 is 384, and 136 more gives -520, so the plate's right edge stays 136 left of
        // the middle.
        _plate.Box.LocalPosition = page.IsAside ? new Vector3(-(NarrowWidth / 2 + 136), 0, 0) : Vector3.Zero;
        _dimming.Subject = page.Subject;
        _progress.Parts = count;
        // The first of five pages gives 0.2, and the last fills the bar.
        _progress.Value = (index + 1f) / count;
        _number.Value = $"{index + 1} / {count}";
        NextButton.Text = index == count - 1 ? "Tutorial/Controls/Fight" : "Tutorial/Controls/Next";
    }

    /// <summary>
    /// The alpha must be exactly 1, so the keys do nothing until the panel has faded in completely,
    /// nor while it fades out.
    /// </summary>
    protected override void OnUpdate()
    {
        // A button that has the focus is pressed by these keys already.
        bool listens = MainCanvasGroup.Alpha == 1 && World.Screen.Keyboard.Focus != NextButton.SceneObject;
        if (listens && (World.Input.WasPressed(Key.Enter) || World.Input.WasPressed(Key.Space)))
            NextRequested?.Invoke();
    }

    private sealed class Dimming : Graphic
    {
        /// <summary>Around the subject, and the least that is left to the edge of the screen.</summary>
        private const float Margin = 24, EdgeMargin = 8;

        /// <summary>
        /// In this box's own units; null dims the whole screen.
        /// </summary>
        private Rect? _hole;

        public Element? Subject { get; set; }

        /// <summary>
        /// Measures after the ordinary updates, when elements that they moved this frame are in
        /// place.
        /// </summary>
        protected override void OnLateUpdate()
        {
            Rect? hole = null;
            if (Subject != null)
            {
                var onScreen = Subject is Graphic ? Subject.Box.ScreenRect : Extent(Subject);
                var corner = Box.ToLocal(new Vector2(onScreen.Left, onScreen.Bottom));
                // Converts screen pixels to local units: 300 pixels at a scale of 1.5 are 200
                // units. Reading X alone relies on an even scale.
                var size = onScreen.Size / Box.LossyScale.X;
                // A negative inset enlarges: 200 by 100 becomes 248 by 148.
                hole = new Rect(corner.X, corner.Y, size.X, size.Y).Inset(-Margin).Round();
            }
            Restyle(ref _hole, hole);
        }

        protected override void Draw(Pen pen)
        {
            var all = pen.Area;
            if (_hole is not { } wanted)
            {
                pen.Fill(all, Hue.Dusk);
                return;
            }

            // Pulls the hole in from the screen's edge, so that its frame still shows around a
            // subject that touches the edge.
            var hole = wanted.Intersect(all.Inset(EdgeMargin));

            // The strips above and below take the full width, those at the sides only the height
            // of the hole, so no area is dimmed twice.
            pen.Fill(Rect.Between(all.Left, hole.Top, all.Right, all.Top), Hue.Dusk);
            pen.Fill(Rect.Between(all.Left, all.Bottom, all.Right, hole.Bottom), Hue.Dusk);
            pen.Fill(Rect.Between(all.Left, hole.Bottom, hole.Left, hole.Top), Hue.Dusk);
            pen.Fill(Rect.Between(hole.Right, hole.Bottom, all.Right, hole.Top), Hue.Dusk);
            pen.Frame(hole, Hue.Gorse, width: 6, cut: 0, gap: -3);
        }

        /// <summary>Returns the rectangle around all that a widget shows, since it may keep room for more. In screen pixels.</summary>
        private static Rect Extent(Element widget)
        {
            Rect? all = null;
            Include(widget.SceneObject, ref all);
            // A widget without active graphics is measured by its own box, as is the empty element
            // under the crosshair.
            return all ?? widget.Box.ScreenRect;
        }

        /// <summary>
        /// Skips an inactive child with its whole branch. The parent itself is not measured, only
        /// what lies below it.
        /// </summary>
        private static void Include(SceneObject parent, ref Rect? all)
        {
            for (int i = 0; i < parent.Children.Count; i++)
            {
                var child = parent.Children[i];
                if (!child.IsActive)
                    continue;

                // The first graphic starts the rectangle. Starting from an empty one at the origin
                // would stretch the result to there.
                if (child.Get<Graphic>() is { Box.ScreenRect: var part })
                    all = all is { } known ? Around(known, part) : part;
                Include(child, ref all);
            }
        }

        private static Rect Around(Rect first, Rect second) => Rect.Between(
            Math.Min(first.Left, second.Left),
            Math.Min(first.Bottom, second.Bottom),
            Math.Max(first.Right, second.Right),
            Math.Max(first.Top, second.Top));
    }
}
