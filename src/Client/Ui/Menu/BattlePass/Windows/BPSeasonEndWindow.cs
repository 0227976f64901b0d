/*
 * Shows the unclaimed rewards of the season in a grid of three columns and grants them when the
 * window closes. Setup fetches the rewards and passes them to SetupLists, which keeps them for
 * GiveFreeRewards and shows them through ShowRewards, which also sets the frame's height. The
 * no-pass window derives from this one: it overrides SetupLists and OkButtonClicked and adds a
 * second page to Frame.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Lists the rewards that the ended season still owes. They are granted however the window is closed.</summary>
[Window("BattlePassSeasonEndWindowPass")]
public class BPSeasonEndWindow : BattlePassWindowBase<bool>
{
    private const int Columns = 3;
    private const float ListLeft = 42, OneRowHeight = 672, TwoRowsHeight = 872, ScrollingHeight = 936;

    private readonly Title _SeasonName;
    private readonly InventoryItemScrollView _RewardList;
    /// <summary>
    /// The rewards that closing grants. A derived class decides what goes in by what it passes to
    /// the base SetupLists.
    /// </summary>
    private List<BattlePassRewardDef> _FreeRewards = [];

    [Template("Prefabs/UI/Windows/BattlePassSeasonEndWindowPass")]
    public BPSeasonEndWindow()
    {
        _RewardList = new InventoryItemScrollView(CreateCell, ItemListLayout.Grid, Hue.Slate);
        OkButton = CreateMainButton("Menu/UI/BattlePass/Claim", OkButtonClicked);
        RewardsPage = CreatePage("Menu/UI/BattlePass/End/Waiting", _RewardList, OkButton);
        Content =
        [
            Frame = new Panel
            {
                Width = NarrowWidth, Height = ScrollingHeight, Clips = true,
                Children =
                [
                    new BattlePassSeasonIconWidget(NarrowWidth, 224, iconSize: 160, iconTop: 20),
                    _SeasonName = new Title { Left = Space.Part, Right = Space.Part, Top = 184, Height = 72, Align = .5f },
                    RewardsPage,
                ],
            },
        ];
    }

    protected Panel Frame { get; }
    protected Element RewardsPage { get; }
    protected Button OkButton { get; }
    /// <summary>
    /// Null once a derived window has hidden this page, so that Enter does nothing on the page that
    /// replaces it.
    /// </summary>
    protected override Pressable? EnterButton => RewardsPage.IsActive ? OkButton : null;

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        _SeasonName.SetLocalized("Menu/UI/BattlePass/End/Title", new SeasonLook(_BattlePassService).Number);
        // ShowRewards can only raise the height, so it has to start from the lowest value before
        // the lists are filled.
        Frame.Height = OneRowHeight;
        SetupLists([.. _BattlePassService.GetUnclaimedCurrentSeasonRewards()]);
    }

    protected static Element CreatePage(string captionKey, InventoryItemScrollView list, Element foot)
    {
        list.Inset = new Edges(ListLeft, 44, Space.Inner, ButtonHeight + Space.Panel + Space.Inner);
        // The page starts at 256, where the season's name ends (184 + 72).
        return new Element
        {
            Inset = new Edges(0, 256, 0, 0),
            Children = [new Body(captionKey) { Left = 8, Right = 8, Top = 0, Lines = 1, Align = .5f, Colour = Hue.Fog }, list, foot],
        };
    }

    protected virtual void SetupLists(List<BattlePassRewardDef> rewards)
    {
        _FreeRewards = rewards;
        ShowRewards(_RewardList, rewards);
    }

    /// <summary>Centres a row that is not full. More than one row makes the window taller, and half of the third one invites to scroll.</summary>
    protected void ShowRewards(InventoryItemScrollView list, IEnumerable<BattlePassRewardDef> rewards)
    {
        list.SetViewedItems(rewards.Select(_BattlePassService.MakeWidgetData));
        // One reward leaves two free cells, and half their width moves the list right. Five
        // rewards give -2 and the height for two rows; six give -3 and still fit; seven give -4,
        // which is below -3, and the list scrolls.
        int freeCells = Columns - list.ViewedItems.Count;
        list.Left = ListLeft + Math.Max(0, freeCells) * (CellWidth + Space.Part) / 2;
        if (freeCells < 0)
            Frame.Height = Math.Max(Frame.Height, freeCells < -Columns ? ScrollingHeight : TwoRowsHeight);
    }

    protected virtual void OkButtonClicked() => CloseWith(true);

    protected void GiveFreeRewards() => _BattlePassService.UnpendRewards(_FreeRewards);

    /// <summary>
    /// Granting here rather than in the OK handler covers the close button too.
    /// </summary>
    protected override void OnWindowClose() => GiveFreeRewards();
}
