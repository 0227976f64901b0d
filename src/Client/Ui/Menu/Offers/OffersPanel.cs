/*
 * Lists the active offers in group widgets inside a sideways scroll view, with the daily rewards
 * at the end. The groups are created once, from the slot definitions, and then filled and cleared
 * as the panel opens and is disabled. Setup refreshes the service and rebuilds the cards; while
 * the panel is enabled, signals add and remove single offers. After such a change, and when the
 * scroll box changes size, the daily rewards are fitted again to the width that is left.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The player's offers by group, followed by the daily rewards, in one row that scrolls sideways.</summary>
public sealed class OffersPanel : MenuRegisteredPanel
{
    /// <summary>
    /// Below ListTop the 1080 high page has 952 left. The list takes 888 of that, and the scroll
    /// bar stands in the remaining 64.
    /// </summary>
    private const float ListTop = 128, ListHeight = 888, FadeWidth = 160;

    [Dependency] private readonly OffersService _OffersService = null!;
    [Dependency] private readonly DailyRewardsService _DailyRewardsService = null!;
    [Dependency] private readonly List<OfferSlotDef> _OfferSlotDefs = null!;

    private readonly Dictionary<string, OfferGroupWidget> _OffersGroupsWidgets = [];
    private readonly Row _groups = new();
    private readonly DailyRewardGroupWidget _DailyRewardGroupWidget = new();
    private readonly Shade _leftFade, _rightFade;

    public OffersPanel()
    {
        Name = MenuPanelNames.Offers;
        ScrollRect = new ScrollView(isHorizontal: true)
        {
            Left = 0, Right = 0, Top = 0, Height = ListHeight, Padding = (Space.Edge, 0),
            Children = [new Row { Children = [_groups, _DailyRewardGroupWidget] }],
        };
        Children =
        [
            new MenuPage("Menu/Offers/Title") { Backdrop = [new ScreenGround()] },
            new Element
            {
                Inset = new Edges(0, ListTop, 0, 0),
                Children =
                [
                    new Element
                    {
                        Height = 1080 - ListTop,
                        Children =
                        [
                            ScrollRect,
                            _leftFade = new Shade(Hue.Ink, Hue.Ink.Fade(0), isAcross: true) { Left = 0, Top = 0, Width = FadeWidth },
                            _rightFade = new Shade(Hue.Ink.Fade(0), Hue.Ink, isAcross: true) { Right = 0, Top = 0, Width = FadeWidth },
                            new ScrollBar(ScrollRect) { Left = Space.Edge, Right = Space.Edge, Bottom = 28 },
                        ],
                    },
                ],
            },
        ];
        // The width for the daily rewards depends on the view's length, so a resize must fit them
        // again.
        ScrollRect.Box.SizeChanged += FitDailyRewards;
    }

    public ScrollView ScrollRect { get; }

    public override List<TopBarVisibleElementKey> VisibleCurrencies { get; } =
        [TopBarVisibleElementKey.Hard, TopBarVisibleElementKey.Soft, TopBarVisibleElementKey.Keys];

    public override void Setup(SetupDataContainer container)
    {
        // Must come before RefreshWidgets, which reads the active offers and slots from the
        // service.
        _OffersService.RefreshOffers();
        RefreshWidgets();

        // The free reward stands last, where nobody who follows the badge would find it.
        ScrollRect.MoveTo(_DailyRewardsService.RewardAvailable ? ScrollRect.Range : 0);
    }

    protected override void OnInitializing()
    {
        // Slots that share a group share one widget, and groups stand in the order in which the
        // definitions first name them.
        foreach (string group in _OfferSlotDefs.Select(slot => slot.Group).Distinct())
            _OffersGroupsWidgets.Add(group, _groups.SceneObject.AddChild(new OfferGroupWidget(group)));

        // Signals sent while the panel is disabled are not heard; Setup makes up for them by
        // building the cards anew.
        this.ListenWhileEnabled<OfferAddedSignal>(signal => AddOffer(signal.Group, signal.OfferState));
        this.ListenWhileEnabled<OfferRemovedSignal>(signal => RemoveOffer(signal.OfferId));
        _DailyRewardGroupWidget.UpdateDailyRewardWidget();
    }

    protected override void OnLateUpdate()
    {
        // The content has a padding of Space.Edge at both ends, so a fade appears once more than
        // that empty margin has scrolled out of view.
        _leftFade.IsActive = ScrollRect.Offset > Space.Edge;
        _rightFade.IsActive = ScrollRect.Range - ScrollRect.Offset > Space.Edge;
    }

    // Not when it is closed: the cards stay while the panel fades out.
    protected override void OnDisabled() => ClearGroups();

    private void RefreshWidgets()
    {
        // The groups may still hold cards from before, and adding to them would show offers twice.
        ClearGroups();
        var active = _OffersService.CurrentActiveOffers;
        foreach (var slot in _OffersService.OffersSlots)
        {
            // Cards follow the order of the slots. A slot is passed over when its offer is not
            // active or its definition is not found.
            if (active.Find(offer => offer.Id == slot.OfferId) is { } offer && _OfferSlotDefs.Find(def => def.Id == slot.Id) is { } def)
                AddOffer(def.Group, offer);
        }

        _DailyRewardGroupWidget.UpdateDailyRewardWidget();
        // Needed even though AddOffer fits as well: with no active offer it would not have run.
        FitDailyRewards();
    }

    private void ClearGroups()
    {
        foreach (var group in _OffersGroupsWidgets.Values)
            group.Clear();
    }

    private void AddOffer(string group, OfferState offer)
    {
        // Throws for a group that no slot definition names, since OnInitializing made widgets for
        // just those.
        _OffersGroupsWidgets[group].AddOffer(OfferWidgetSetupData.OfActive(offer, _OffersService.GetOfferDef(offer.Id)));
        FitDailyRewards();
    }

    private void RemoveOffer(string offerId)
    {
        // The signal carries no group, so all of them are asked.
        foreach (var group in _OffersGroupsWidgets.Values)
            group.RemoveOffer(offerId);
        FitDailyRewards();
    }

    /// <summary>
    /// What the view has left after both paddings and the offer groups. If the edge were 60, a view
    /// of 1920 with groups of 1000 would give 800; groups wider than the view give a negative
    /// number, which is passed on as it is.
    /// </summary>
    private void FitDailyRewards() => _DailyRewardGroupWidget.Fill(ScrollRect.ViewLength - 2 * Space.Edge - _groups.Width);
}
