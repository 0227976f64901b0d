using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The rewards track: one segment per level, scrolled sideways, with the free row above the premium row.</summary>
public sealed class BPRewardsTab : TabContent
{
    private const float TrackHeight = 788, BarRoom = 20, Margin = 24;

    /// <summary>The track opens with this many levels before the player's in view, because their rewards may not be claimed yet.</summary>
    private const int LevelsBefore = 3;

    [Dependency] private readonly List<BattlePassLevelDef> _BattlePassLevelDefs = null!;
    [Dependency] private readonly BattlePassService _BattlePassService = null!;

    private readonly BPChallengesTab _ChallengesTab;
    private readonly BPProgressBarWidget _ProgressWidget;
    private readonly Row _segmentRow;

    public BPRewardsTab(BPChallengesTab challengesTab)
    {
        _ChallengesTab = challengesTab;
        _ProgressWidget = new BPProgressBarWidget { IsFree = true, Left = 0, Right = 0, Top = 352, Height = 16 };
        _segmentRow = new Row { Gap = Space.Part, Padding = (Margin, 0) };
        MarkerCanvas = new QVMarkerCanvas { IsFree = true, Inset = 0, Clips = true, KeepsOrder = true, Layer = MarkerLayer.BattlePass };

        // As a child of the view, the canvas passes drags that start on a marker on to the track.
        ScrollRect = new ScrollView(isHorizontal: true) { Inset = 0, Children = [_segmentRow, MarkerCanvas] };
        ScrollRect.Scrolled += _ => UpdateMarkers();
        ScrollRect.Box.SizeChanged += UpdateMarkers;
        IsActive = false;
        Children =
        [
            new Element
            {
                Left = 0, Right = 0, Height = Space.Inner + TrackHeight + BarRoom,
                Children = [CreateTrack(), new ScrollBar(ScrollRect) { Left = 0, Right = 0, Bottom = 0 }],
            },
        ];
    }

    public ScrollView ScrollRect { get; }

    /// <summary>Holds the track's cells. It stays in place while the track moves.</summary>
    public QVMarkerCanvas MarkerCanvas { get; }

    public BPCrossRoadSegment[] Segments { get; private set; } = [];

    protected override void OnCreated()
    {
        this.Inject();
        this.Listen<BattlePassSeasonChangedSignal>(_ => InitializeSegments());
        this.Listen<BattlePassExperienceChangedSignal>(_ => _ProgressWidget.SetExperience(_BattlePassService.CurrentBPExperience));
        Segments = [.. _BattlePassLevelDefs.Select(level => new BPCrossRoadSegment(level))];
        _segmentRow.Children = [_ProgressWidget, .. Segments];
        _ProgressWidget.Initialize(Segments);
        InitializeSegments();
    }

    protected override void OnEnabled()
    {
        _ChallengesTab.ClaimAllChallengesExp();
        _ProgressWidget.SetExperience(_BattlePassService.CurrentBPExperience);

        int current = _BattlePassLevelDefs.FindLastIndex(row => row.Level <= _BattlePassService.CurrentLevel);
        int first = Math.Max(0, current - LevelsBefore);
        ScrollRect.MoveTo(first * (BPCrossRoadSegment.CellWidth + Space.Part));
        UpdateMarkers();
    }

    private Element CreateTrack() => new()
    {
        Left = 0, Right = 0, Top = Space.Inner, Height = TrackHeight,
        Children =
        [
            new Plate(Hue.Slate) { Top = 0, Height = 326, Cut = 0 },
            new Plate(SeasonLook.PremiumGround) { Bottom = 0, Height = 348, Cut = 0 },
            new Label("Menu/UI/BattlePass/Free") { Left = Margin, Top = 2, Style = TextStyles.Callout },
            new Row
            {
                Left = 20, Top = 444, Height = 48, Gap = Space.Inner,
                Children =
                [
                    new Image(PerkPictures.Pass) { Width = 48, Height = 48 },
                    new Label("Menu/UI/BattlePass/SeasonPass") { Colour = Hue.Brass },
                ],
            },
            ScrollRect,
        ],
    };

    private void UpdateMarkers()
    {
        MarkerCanvas.Box.LocalPosition = new Vector3(-ScrollRect.Box.Scroll, 0);
        var view = ScrollRect.Box.ScreenRect;
        foreach (var segment in Segments)
            segment.IsInView = segment.Box.ScreenRect.Intersect(view).Width > 0;
    }

    private void InitializeSegments()
    {
        var rewards = _BattlePassService.AllCurrentSeasonRewards.ToLookup(reward => (reward.Level, reward.IsPremium));
        foreach (var segment in Segments)
        {
            int level = segment.LevelDef.Level;
            segment.Initialize(rewards[(level, false)].FirstOrDefault(), rewards[(level, true)].FirstOrDefault());
        }

        _ProgressWidget.ResetRewardsAndExp();
    }
}
