/*
 * Shows the state of the season and the pass, read afresh from BattlePassService each time. Setup
 * fills everything when the column is enabled or the season changes, and signals for experience
 * and the pass update their own parts in between. ShowExperience is shared by both paths: it
 * writes the texts and returns the bar's value, which the caller either sets at once or animates.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The season column: name, time left, level, experience, and the pass or the button that buys it.</summary>
public sealed class BattlePassInfoWidget : Panel
{
    /// <summary>
    /// Public because BattlePassPanel uses it to keep its tab contents clear of this column.
    /// </summary>
    public const float ColumnWidth = 440;

    [Dependency] private readonly BattlePassService _BattlePassService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly Text SeasonName, SeasonNumberName, LevelText, ExpCount;
    private readonly Countdown Timer;
    private readonly Bar ExpSlider;
    /// <summary>
    /// Both blocks occupy the same place at the bottom of the column, and ShowPremium keeps exactly
    /// one of them active.
    /// </summary>
    private readonly Element NormalState, PremiumState;

    public BattlePassInfoWidget()
    {
        Width = ColumnWidth;
        Children =
        [
            new BattlePassSeasonIconWidget(ColumnWidth, 352, iconSize: 256, iconTop: 28),
            SeasonName = new Title { Left = Space.Part, Right = Space.Part, Top = 300, Height = 72, Align = .5f },
            new Row
            {
                Top = 372, Height = 40, Gap = Space.Panel, Children = [SeasonNumberName = new Label(), Timer = new(TextStyles.Body)],
            },
            new Plate(Hue.Iron)
            {
                Left = Space.Panel, Right = Space.Panel, Top = 436, Height = 136,
                Children =
                [
                    LevelText = new Heading { Left = 24, Right = 80, Top = 12 },
                    new Image(ChallengeIcons.Waymark) { Right = 24, Top = 14, Width = 48, Height = 48, Children = [ExperienceTarget] },
                    ExpSlider = new Bar(Hue.Gorse) { Left = 24, Right = 24, Top = 68, Height = 20, Track = Hue.Ink },
                    new Note("BattlePassExperience/battle_pass_experience") { Left = 24, Top = 94, Colour = Hue.Fog },
                    ExpCount = new Note { Right = 24, Top = 94 },
                ],
            },
            NormalState = new Element
            {
                Left = Space.Panel, Right = Space.Panel, Bottom = Space.Panel, Height = 276,
                Children =
                [
                    new Image(PerkPictures.Pass) { Left = -4, Top = 12, Width = 128, Height = 128 },
                    new Body("Menu/UI/BattlePass/Info/Pitch") { Left = 136, Right = 0, Top = 0, Height = 152, Lines = 4 },
                    new BPBuyPassButton { Left = 0, Right = 0, Bottom = 0, Height = 104, Role = Role.Main },
                    new BattlePassSaleWidget(TextStyles.Label) { Right = -12, Bottom = 84 },
                ],
            },
            PremiumState = new Plate(SeasonLook.PremiumGround)
            {
                Left = Space.Panel, Right = Space.Panel, Bottom = Space.Panel, Height = 276,
                Children =
                [
                    new Image(PerkPictures.Pass) { Top = 12, Width = 160, Height = 160 },
                    new Row { Top = 180, Gap = Space.Inner, Children = [new CheckMark(), new Label("Menu/UI/BattlePass/SeasonPass")] },
                    new Note("Menu/UI/BattlePass/Info/Owned") { Left = 8, Right = 8, Top = 222, Align = .5f, Colour = Hue.Brass },
                ],
            },
        ];
        // A tenth of full size, which a card has shrunk to by the time it reaches the waymark
        // image that holds this element. The property initializer runs before the constructor
        // body, so the element already exists when it is placed among the children.
        ExperienceTarget.Box.LocalScale = new Vector3(.1f);
    }

    /// <summary>Finished challenge cards fly here and shrink to its scale.</summary>
    public Element ExperienceTarget { get; } = new();

    protected override void OnCreated()
    {
        this.Inject();
        // These listeners work only while the column is enabled. Whatever changes in the meantime
        // is picked up by Setup in OnEnabled.
        this.ListenWhileEnabled<BattlePassSeasonChangedSignal>(_ => Setup());
        // The level and count texts jump to their new values inside ShowExperience; only the bar
        // moves gradually.
        this.ListenWhileEnabled<BattlePassExperienceChangedSignal>(_ => ExpSlider.GrowTo(ShowExperience()));
        this.ListenWhileEnabled<BattlePassLevelChangedSignal>(_ => _AudioService.PlaySound2D("LevelUp"));
        this.ListenWhileEnabled<BattlePassPremiumReceivedSignal>(_ => OnPremiumReceived());
    }

    protected override void OnEnabled() => Setup();

    private void Setup()
    {
        var season = new SeasonLook(_BattlePassService);
        // Back to the large style before measuring: a long name from an earlier season may have
        // left the smaller one, and a short name would then stay small. IsCut has to be read after
        // the new text is set, since it judges the text in its current style.
        SeasonName.Style = TextStyles.Title;
        SeasonName.SetLocalized(season.NameKey);
        if (SeasonName.IsCut)
            SeasonName.Style = TextStyles.Heading;
        SeasonName.Colour = season.Colour;
        SeasonNumberName.SetLocalized(LocalizationKeys.BattlePassSeasonNumber(), season.Number);
        // The value is passed to DateTime as ticks, whatever its name suggests. When the countdown
        // runs out, its display is held at zero.
        Timer.StartUntil(new DateTime(_BattlePassService.SeasonEndTimeSpan), () => Timer.Timer.DisplayStaticValue(0));
        ExpSlider.Value = ShowExperience();
        ShowPremium();
    }

    /// <summary>Returns the progress within the level, from 0 to 1.</summary>
    private float ShowExperience()
    {
        int level = _BattlePassService.CurrentLevel;
        int experience = _BattlePassService.CurrentBPExperience;
        // Both thresholds count from the start of the season, like the experience itself. Say the
        // current level begins at 500, the next at 800, and the player has 620: the text shows 120
        // / 300 and the bar stands at 0.4.
        int from = _BattlePassService.GetLevelRequiredExperience(level);
        int to = _BattlePassService.GetLevelRequiredExperience(level + 1);
        // Level 0 has a phrase of its own, for a player who has not reached the first level yet.
        LevelText.SetLocalized(level > 0 ? "Menu/UI/BattlePass/Info/Level" : "Menu/UI/BattlePass/Info/NoLevel", level);
        // A next threshold that is no higher means there is nothing left to fill, as at the top
        // level. The total experience is then shown against the word for the maximum, the bar is
        // full, and the division below is never reached with a zero span.
        if (to <= from)
        {
            ExpCount.Value = $"{experience.ToSpacedString()} / {_Localization.Get("Leagues/Max")}";
            return 1;
        }

        // Within the level, as the bar shows it.
        ExpCount.Value = $"{(experience - from).ToSpacedString()} / {(to - from).ToSpacedString()}";
        // The cast comes before the division; with whole numbers, any unfinished level would give
        // 0.
        return (float)(experience - from) / (to - from);
    }

    private void ShowPremium()
    {
        PremiumState.IsActive = _BattlePassService.HasPremium;
        NormalState.IsActive = !PremiumState.IsActive;
    }

    private void OnPremiumReceived()
    {
        // The column switches to the owned state in either case; only the purchase window depends
        // on the season still running.
        ShowPremium();

        // A pass for the season that has just ended only opens its rewards.
        if (!_BattlePassService.SeasonEnd)
            _BattlePassService.ShowBattlePassPuchasedWindow();
    }
}
