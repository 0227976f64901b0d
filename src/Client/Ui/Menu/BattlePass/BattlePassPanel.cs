/*
 * Assembles the season screen from three tabs and the season column, and links them so that
 * finished challenge cards can fly from the challenges tab into the column. The tab group switches
 * the contents, and the tab index also selects what the top bar shows. On leaving the panel, the
 * service is asked whether the season has ended.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Ui.Framework.TopBarVisibleElementKey;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The season's screen: the tabs of challenges, rewards and perks beside the season column.</summary>
public sealed class BattlePassPanel : MenuTabSwitchedRegisteredPanel
{
    public const int RewardsTabIndex = 1;

    /// <summary>
    /// Space left above the tab contents for the row of switches.
    /// </summary>
    private const float TabTop = 80;

    [Dependency] private readonly BattlePassService _BattlePassService = null!;

    public BattlePassPanel()
    {
        // The order matters: the challenges tab needs the column's experience target, and the
        // rewards tab needs the challenges tab. All three must exist before Children and
        // TabMappings refer to them.
        SeasonWidget = new BattlePassInfoWidget { Right = 0, Top = 0, Bottom = 0 };
        ChallengesTab = new BPChallengesTab(SeasonWidget.ExperienceTarget);
        RewardsTab = new BPRewardsTab(ChallengesTab);
        var perksTab = new BattlePassPerksTab();

        Name = MenuPanelNames.BattlePass;
        IsActive = false;
        Children =
        [
            new MenuPage(LocalizationKeys.BattlePassSeason())
            {
                Backdrop = [new ScreenGround()],
                Content =
                [
                    SeasonWidget,
                    TabGroup = new TabGroup
                    {
                        Left = 0, Top = 0, Gap = Space.Part,
                        TabMappings =
                        [
                            new(Switch("Menu/UI/BattlePass/Tab/Challenges", BadgePaths.Challenges), ChallengesTab),
                            new(Switch("Menu/UI/BattlePass/Tab/Rewards", BadgePaths.Rewards), RewardsTab),
                            new(new TabSwitch("Menu/UI/BattlePass/Tab/Perks"), perksTab),
                        ],
                    },
                    new Element
                    {
                        Inset = new Edges(0, TabTop, BattlePassInfoWidget.ColumnWidth + 24, 0),
                        Children = [ChallengesTab, RewardsTab, perksTab],
                    },
                ],
            },
        ];
    }

    public override TabGroup TabGroup { get; }
    public BattlePassInfoWidget SeasonWidget { get; }
    public BPChallengesTab ChallengesTab { get; }
    public BPRewardsTab RewardsTab { get; }

    /// <summary>
    /// The keys are positions in TabMappings: 0 for challenges, 1 for rewards, 2 for perks. Whoever
    /// reorders the tabs must change these keys and RewardsTabIndex along with them.
    /// </summary>
    protected override Dictionary<int, List<TopBarVisibleElementKey>> TabCurrencyMapping { get; } = new()
    {
        [0] = [AccountChip, Hard, Soft, Keys],
        [RewardsTabIndex] = [Hard, Soft, Keys],
        [2] = [AccountChip, Hard, Soft],
    };

    protected override void OnInitializing() => this.Listen<PanelSwitchedSignal>(OnPanelSwitched);

    private static TabSwitch Switch(string key, string badgePath)
    {
        // The badge hangs on the switch itself, so it can be seen while another tab is open. The
        // perks switch is built without one.
        var tab = new TabSwitch(key);
        tab.SceneObject.AddChild(new DefaultBadgeNotificationWidget(badgePath));
        return tab;
    }

    // By now the panel is hidden, and its challenges tab has claimed what was finished.
    private void OnPanelSwitched(PanelSwitchedSignal signal)
    {
        // Reacts only to a move from this panel to a different one, not to other switches or to
        // reopening itself. A season that ran out while the player was looking at it is thus dealt
        // with on the way out, and the answer is not needed because the switch has already
        // happened.
        if (signal.OldPanel == Name && signal.NewPanel != Name)
            _BattlePassService.CheckSeasonEnd();
    }
}
