/*
 * Tests how markers are made for providers, placed on the canvas, hidden and used again. The
 * constructor registers a template for each widget type under the marker path, adds a camera and
 * loads MarkerService. Tests add providers to the world and show the canvas, then step frames and
 * look at the widgets below it. The nested types are the smallest providers and widgets that the
 * service can work with.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Engine.Animation;

namespace Brakmoor.Client.Tests.Ui;

public sealed class MarkerTests : UiTest
{
    /// <summary>
    /// Length in seconds of the hide animation; tests that step only a few frames after a provider
    /// has gone still see its widget.
    /// </summary>
    private const float HideTime = 0.5f;

    private readonly QVMarkerCanvas _canvas = new();

    public MarkerTests()
    {
        World.Resources.AddTemplate($"{MarkerResourcesCache.MarkerWidgetPath}/Flag", () => new Flag());
        World.Resources.AddTemplate($"{MarkerResourcesCache.MarkerWidgetPath}/Signpost", () => new Signpost());
        World.Add(new Camera { FieldOfView = 90 });
        Load<MarkerService>();
    }

    /// <summary>
    /// Leaves out widgets that are switched off, unlike the canvas's Children, which count those
    /// waiting for reuse too.
    /// </summary>
    private List<MarkerWidget> Shown => _canvas.SceneObject.AllBelow<MarkerWidget>();

    [Fact]
    public void A_marker_stands_over_its_target_from_its_first_frame_and_only_on_its_own_layer()
    {
        World.Add(new Flagged { Transform = { Position = new Vector3(0, 5, 10) } });
        World.Add(new Flagged { Layer = MarkerLayer.BattlePass });
        Step(3);

        ShowCanvas();
        // Stops at the first frame with a marker, so that the position below is the one it appears
        // with.
        for (int frame = 0; frame < 5 && Shown.Count == 0; frame++)
            Step();

        // With a view of 90 degrees the half height at distance 10 is 10. A height of 5 is thus
        // halfway from the centre to the top: 540 + 270 on a screen 1080 high.
        Assert.Equal(810, Assert.Single(Shown).Box.Position.Y, 0.5f);
        Settle();
        Assert.Single(Shown);
    }

    [Fact]
    public void A_widget_serves_another_provider_only_after_it_has_hidden()
    {
        ShowCanvas();
        var first = World.Add(new Flagged());
        Step(5);

        first.Destroy();
        World.Add(new Flagged());
        Step(5);
        // The old widget is still hiding, so the new provider needs a second one.
        Assert.Equal(2, Shown.Count);
        Settle();
        Assert.Single(Shown);
        World.Add(new Flagged());
        Step(5);

        // The third provider takes the hidden widget, so there are still only two children.
        Assert.Equal((2, 2), (Shown.Count, _canvas.Children.Count));
    }

    [Fact]
    public void A_widget_whose_canvas_is_switched_off_while_it_hides_is_gone_afterwards()
    {
        ShowCanvas();
        var provider = World.Add(new Flagged());
        Step(5);

        provider.IsEnabled = false;
        // Switching off cuts the hide animation short before any frame has run; the widget must
        // not come back with the canvas.
        _canvas.IsActive = false;
        _canvas.IsActive = true;

        Assert.Empty(Shown);
    }

    [Fact]
    public void Providers_are_asked_fifty_in_a_frame()
    {
        var providers = Enumerable.Range(0, 120).Select(_ => World.Add(new Flagged())).ToList();
        Step();
        ShowCanvas();

        // The query is lazy: the frames run only in ToList, and reading it twice would run them
        // again.
        var seen = Enumerable.Range(0, 4).Select(_ =>
        {
            Step();
            return providers.Count(provider => provider.Visible);
        });

        // The first frame reaches one provider and each later one fifty more, with 19 left for the
        // last.
        Assert.Equal([1, 51, 101, 120], seen.ToList());
    }

    /// <summary>
    /// A target in view keeps its place. One outside is held at the edge, 170 below the top but 70
    /// above the bottom, given a half height of 540, and the marker collapses.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, 0), InlineData(1100, 0, 890, 0, 1), InlineData(0, 600, 0, 370, 1), InlineData(0, -600, 0, -470, 1)]
    public void A_collapsible_marker_stays_on_the_screen_and_points_at_its_target(
        float x, float y, float shownX, float shownY, float collapse)
    {
        ShowCanvas();
        Ui.SceneObject.AddChild(new Element { Box = { LocalPosition = new Vector3(x, y, 0) }, Components = [new Signposted()] });
        World.Run(2);

        var signpost = Assert.IsType<Signpost>(Assert.Single(Shown));
        Assert.Equal(0, Vector3.Distance(new Vector3(shownX, shownY, 0), signpost.Box.LocalPosition), 0.01f);
        Assert.Equal(collapse, signpost.Driver.CurrentFraction);
        // The product of a unit vector and the offset equals the offset's length only if both
        // point the same way. For the target in the centre both sides are 0, whatever the arrow
        // does.
        Assert.Equal(new Vector3(x, y, 0).Length(), Vector3.Dot(signpost.Arrow.Box.Up, new Vector3(x, y, 0)), 0.1f);
    }

    private void ShowCanvas() => Ui.SceneObject.AddChild(_canvas);

    private sealed class Flagged : QVMarkerProvider<Flag, MarkerData>
    {
        protected override bool GetVisibility() => true;
    }

    private sealed class Flag : QVMarkerWidget<MarkerData>
    {
        public Flag() => Components = [new Animator { States = [new Clip("Hide", HideTime)] }];

        protected override void HandleData(MarkerData data) { }
    }

    private sealed class Signposted : QVScreenSpaceMarkerProvider<Signpost, MarkerData>;

    private sealed class Signpost : CollapsibleScreenSpaceMarkerWidget<MarkerData>
    {
        public Signpost()
        {
            // Driver and Arrow already exist here, since property initialisers run before the
            // constructor's body.
            Components = [new UIInterpolatorGroup(), Driver];
            Children = [Arrow];
        }

        public UIDampingInterpolatorDriver Driver { get; } = new();
        public Element Arrow { get; } = new();

        protected override UIInterpolatorDriver CollapseModeInterpolator => Driver;
        protected override Element AzimuthIndicator => Arrow;

        protected override void HandleData(MarkerData data) { }
    }
}
