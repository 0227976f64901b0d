/*
 * Tests badges whose counts add up along a path, the checker that tells when a card leaves or
 * enters the view, and the marking of a badge as seen. The constructor puts one BadgeNotifications
 * instance into the container before a widget is made, and Provide registers its providers with
 * that same instance. The two scrolling cases use a list 300 high over a content of 2000.
 */
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Tests.Ui;

public sealed class BadgeTests : UiTest
{
    private readonly BadgeNotifications _badges = new();

    public BadgeTests() => ContainerHolder.Container.RegisterInstance(_badges);

    [Fact]
    public void A_parent_shows_the_sum_of_its_children_and_goes_at_zero()
    {
        var daily = Provide("Pass/Daily", 2);
        var epic = Provide("Pass/Epic", 1);
        var parent = new DefaultBadgeNotificationWidget("Pass");
        var child = new DefaultBadgeNotificationWidget("Pass/Daily");
        World.Add(new Canvas { Children = [parent, child] });
        // The parent adds up the providers below its path, 2 + 1 = 3, while the child has only its
        // own 2.
        Assert.Equal((3, 2), (parent.Count, child.Count));

        daily.Set(0);
        Settle();
        Assert.Equal((true, false), (IsDrawn(parent), IsDrawn(child)));

        // The last count drops to zero while the parent is inactive, so it has to catch up when it
        // is switched on again.
        parent.IsActive = false;
        epic.Set(0);
        parent.IsActive = true;
        Settle();
        Assert.False(IsDrawn(parent));
    }

    [Fact]
    public void A_card_that_is_scrolled_out_of_view_and_in_again_reports_each_change_once()
    {
        var checker = new CullStateChecker();
        List<bool> reports = [];
        // This event carries no value, so the first state is read from the checker itself.
        checker.OnInitialized += () => reports.Add(checker.CullState);
        checker.OnCullStateChanged += reports.Add;
        var list = ListWithCardAt(0, checker);

        foreach (float offset in (float[])[0, 50, 500, 600, 0])
        {
            list.MoveTo(offset);
            Settle();
        }

        // The card spans 0 to 100, so it is still partly in view at offset 50 and gone at 500 and
        // 600. Five moves thus give one first report, one for leaving and one for coming back.
        Assert.Equal([false, true, false], reports);
    }

    [Fact]
    public void A_badge_counts_as_seen_only_when_it_has_a_count_and_is_in_view()
    {
        var provider = Provide("Lab/recipe", 1);
        var card = new SeenCounter();
        var list = ListWithCardAt(800, new ConfigurableBadgeNotificationWidget("Lab", card));
        Settle();
        Assert.Equal(0, card.TimesSeen);

        // Offset 700 shows 700 to 1000 and with it the card at 800 to 900. That counts as seen
        // once, and the later drop to zero must not count again.
        list.MoveTo(700);
        Settle();
        provider.Set(0);
        Settle();
        Assert.Equal(1, card.TimesSeen);
    }

    /// <summary>
    /// Goes by the alpha of the canvas group, as a badge at zero can be invisible while it is still
    /// active.
    /// </summary>
    private static bool IsDrawn(BadgeNotificationWidget badge) => badge.SceneObject.GetBelow<CanvasGroup>()!.Alpha > 0;

    private ScrollView ListWithCardAt(float top, Element onCard)
    {
        var card = new Element { Top = top, Height = 100, Children = [onCard] };
        var list = new ScrollView { Width = 200, Height = 300, Children = [new Element { Height = 2000, Children = [card] }] };
        World.Add(new Canvas { Children = [list] });
        return list;
    }

    private Provider Provide(string path, int count)
    {
        var provider = new Provider(path);
        _badges.RegisterProvider(provider);
        provider.Set(count);
        return provider;
    }

    private sealed class Provider(string path) : BadgeNotificationProvider
    {
        public override string Path => path;

        public void Set(int count) => Value.Value = count;
    }

    private sealed class SeenCounter : IPathProvider
    {
        public event Action<string> OnBadgePathUpdated
        {
            // Hands over the path at the moment of subscribing, which gives the widget
            // "Lab/recipe". No handler is kept, so there is none to remove.
            add => value("recipe");
            remove { }
        }

        public int TimesSeen { get; private set; }

        public void OnPathAcuired() => TimesSeen++;
    }
}
