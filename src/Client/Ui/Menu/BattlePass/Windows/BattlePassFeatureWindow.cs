/*
 * Puts one claimed reward on the left and the missed premium rewards on the right, each column
 * with its own button below. Setup takes both from a SetupData, whose items are ready for display,
 * and fits the window's height to the number of premium rewards. The window buys nothing itself:
 * the right button closes it with BuyBattlePass, and acting on that result is left to whoever
 * opened it.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Shows a claimed free reward beside the premium rewards that the player is missing.</summary>
[Window("BattlePassWindowFeature")]
public sealed class BattlePassFeatureWindow : BattlePassWindowBase<BattlePassFeatureWindow.WindowResult>
{
    private const int Columns = 3;
    private const float RewardWidth = 320, RowTop = 104, RightLeft = 376, OneRowHeight = 288, TallHeight = 488, Foot = 168;

    private readonly InventoryItemHost _RewardHost;
    private readonly Plate _missed;
    private readonly InventoryItemScrollView _PremiumRewardsScroll;
    private readonly Button _CloseButton2;

    [Template("Prefabs/UI/Windows/BattlePassWindowFeature")]
    public BattlePassFeatureWindow() => Content =
    [
        WindowHost = new Panel
        {
            Width = 1144,
            Children =
            [
                new Heading("Notification/BattlePassRewardClaimed") { Left = Space.Panel, Top = 28 },
                CloseButton = new IconButton("close", 48) { Right = Space.Panel, Top = Space.Panel },
                _RewardHost = new(InventoryItemWidgetType.Big) { Left = Space.Panel, Top = RowTop, Width = RewardWidth, IsLoot = true },
                _missed = new Plate(SeasonLook.PremiumGround)
                {
                    Left = RightLeft, Right = Space.Panel, Top = RowTop,
                    Children =
                    [
                        new Image(PerkPictures.Pass) { Left = 24, Top = 12, Width = 56, Height = 56 },
                        new Label("Menu/UI/BattlePass/Feature/Missed")
                        {
                            Left = 92, Right = Space.Part, Top = 20, ForceCase = CapsMode.None,
                        },
                        _PremiumRewardsScroll = new(CreateWideCell, ItemListLayout.Grid, SeasonLook.PremiumGround)
                        {
                            Inset = new Edges(24, 76, 24, Space.Inner),
                        },
                    ],
                },
                _CloseButton2 = new Button("Menu/UI/BattlePass/Feature/NotNow")
                {
                    Left = Space.Panel, Bottom = Space.Panel, Width = RewardWidth, Height = ButtonHeight, Clicked = CloseWindow,
                },
                AcceptRoot = new Button("Menu/UI/BattlePass/GetPass")
                {
                    Left = RightLeft, Right = Space.Panel, Bottom = Space.Panel, Height = ButtonHeight, Role = Role.Main,
                    Clicked = () => CloseWith(WindowResult.BuyBattlePass),
                },
            ],
        },
    ];

    public enum WindowResult { None = 0, BuyBattlePass = 1 }

    public Element WindowHost { get; }
    public Button AcceptRoot { get; }

    /// <summary>
    /// Enter presses the button that declines, so a stray key press cannot choose the purchase.
    /// </summary>
    protected override Pressable EnterButton => _CloseButton2;

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        // Without a SetupData the window keeps its static parts, while the reward, the list and
        // the heights stay unset.
        if (setupDataContainer.Get<SetupData>() is not { } data)
            return;

        _RewardHost.SetHostData(data.Reward);
        _PremiumRewardsScroll.SetViewedItems(data.PremiumRewards);
        // Both columns get the same height. Up to three premium rewards fill one row and take 288;
        // a fourth needs a second row and takes 488. Further rows do not raise it, and the list
        // scrolls instead.
        _RewardHost.Height = _missed.Height = data.PremiumRewards.Count > Columns ? TallHeight : OneRowHeight;
        // The window is the space above the columns, the columns and the space for the buttons:
        // 104 + 288 + 168 = 560, or 760 with the tall columns.
        WindowHost.Height = RowTop + _missed.Height + Foot;
    }

    private static InventoryItemHost CreateWideCell()
    {
        // Starts from the shared locked cell, so the lock stays the same as in the other windows,
        // and only widens it from 156 to 218.
        var cell = CreateLockedCell();
        cell.Width = 218;
        return cell;
    }

    /// <summary>
    /// The count of PremiumRewards sets the window's height, so the list must not be null.
    /// </summary>
    public sealed record SetupData(InventoryItemWidgetData Reward, List<InventoryItemWidgetData> PremiumRewards);
}
