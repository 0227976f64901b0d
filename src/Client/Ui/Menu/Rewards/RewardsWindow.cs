using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Shows what the player has just been given.</summary>
[Window("RewardsWindow")]
public sealed class RewardsWindow : WindowBase<RewardsWindowResult>
{
    private const float ButtonHeight = 80, RevealInterval = .08f;

    /// <summary>The cards wait until the window can be seen.</summary>
    private const float FadeInSeconds = .2f;

    /// <summary>Further cards are reached by scrolling.</summary>
    private const int MaxPlaces = 6;

    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly Title _TitleText;
    private readonly Label _note;
    private readonly InventoryItemScrollView _InventoryItemScrollView;

    [Template("Prefabs/UI/Windows/RewardsWindow")]
    public RewardsWindow() => Content =
    [
        new Panel
        {
            Flow = Flow.Column, Padding = Space.Panel, Gap = Space.Panel,
            Children =
            [
                _TitleText = new Title { Colour = Hue.Gorse, Align = .5f },
                _note = new Label { ForceCase = CapsMode.None, Align = .5f },
                new Row
                {
                    Flow = Flow.CentredRow,
                    Children = [_InventoryItemScrollView = new(RewardCards.CreateHost) { Height = RewardCards.Height }],
                },
                CloseButton = new Button(LocalizationKeys.Ok) { Height = ButtonHeight, Role = Role.Main },
            ],
        },
    ];

    public override List<TopBarVisibleElementKey> TopBarElementsVisibilityOverride { get; } = [];

    public SceneObject CloseButtonRoot => CloseButton!.SceneObject;

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        var data = setupDataContainer.Get<RewardsWindowSetupData>() ?? new RewardsWindowSetupData([]);
        _TitleText.SetLocalized(data.TitleLocalizationKey ?? "DailyRewards/RewardWindow/Title", data.TitleNumber);
        _note.Value = data.Note;
        _note.IsActive = data.Note != "";
        _InventoryItemScrollView.Width = RewardCards.RowWidth(Math.Clamp(data.Items.Count, 1, MaxPlaces));
        _InventoryItemScrollView.SetViewedItems(data.Items, rewindScroll: true);
        _AudioService.PlaySound2D(data.Sound);
    }

    protected override void PlayShowAnimation()
    {
        base.PlayShowAnimation();
        foreach (var (index, host) in _InventoryItemScrollView.Hosts.Index().Take(MaxPlaces))
            StartRoutine(RewardCards.Reveal(host, delay: FadeInSeconds + index * RevealInterval));
    }

    protected override void OnUpdate()
    {
        if (IsEnterPressed)
            OnCloseButtonPressed();
    }
}

/// <summary>Setup data of the rewards window.</summary>
public sealed record RewardsWindowSetupData(List<InventoryItemWidgetData> Items, string? TitleLocalizationKey = null)
{
    /// <summary>Fills the title's placeholder, if it has one.</summary>
    public int TitleNumber { get; init; }

    /// <summary>A line below the title, shown verbatim. Empty takes no space.</summary>
    public string Note { get; init; } = "";

    public string Sound { get; init; } = "RewardReveal";
}

/// <summary>Rewards cannot be refused.</summary>
public enum RewardsWindowResult { Accept = 0 }
