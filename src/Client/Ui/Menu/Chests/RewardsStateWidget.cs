using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Lists what was won, and offers the next chest.</summary>
public sealed class RewardsStateWidget : ChestPanelStateBase
{
    private const float StageHeight = 632, ChestWidth = 540, ButtonHeight = 112, TrayPadding = 24;
    private const float CardsApartSeconds = .06f;

    /// <summary>The ground's width, and the part of it that is left of the chest.</summary>
    private const float GroundWidth = 2920, GroundLeft = 1040;

    /// <summary>Further cards are reached by scrolling.</summary>
    private const int MaxVisibleCards = 5;

    private static readonly Vector2 SingleCard = new(380, 400), SharedCard = new(228, 320);

    [Dependency] private readonly ChestsService _ChestsService = null!;

    private readonly ClickGuard _clickGuard;
    private readonly MoorGround _ground;
    private readonly ChestPicture _picture;
    private readonly InventoryItemScrollView _RewardsContent;
    private readonly Row _buttons;
    private readonly Element _freePlace;
    private readonly Button _OpenOneChestButton, _OpenMultipleChestsButton, _OpenMegaChestButton;
    private string _ChestId = "";

    public RewardsStateWidget()
    {
        Left = Right = 0;
        var group = new CanvasGroup();
        Components = [group, _clickGuard = new ClickGuard(group) { WaitsForRest = true }];
        _RewardsContent = new InventoryItemScrollView(() => new InventoryItemHost(InventoryItemWidgetType.Big) { IsLoot = true });
        Children =
        [
            new Element
            {
                Top = 0, Height = StageHeight, Clips = true,
                Children =
                [
                    // The chest and the tray are centred together. The ground is wide enough to move with the chest.
                    new Row
                    {
                        Children =
                        [
                            new Element
                            {
                                Width = ChestWidth, Height = StageHeight,
                                Children =
                                [
                                    _ground = new MoorGround(new Vector2(GroundWidth, StageHeight), new Vector2(GroundLeft, 310), 220, 440, round: 0)
                                    {
                                        Left = ChestWidth / 2 - GroundLeft, Width = GroundWidth,
                                    },
                                    _picture = new ChestPicture(580) { Top = 4 },
                                ],
                            },
                            new Column { Flow = Flow.CentredColumn, Children = [Tray()] },
                        ],
                    },
                ],
            },
            _buttons = new Row
            {
                Left = 0, Right = 0, Bottom = 0, Height = ButtonHeight, Gap = 24,
                Children =
                [
                    new Button("Menu/Chests/All", "back")
                    {
                        Width = 400, Height = ButtonHeight, Clicked = () => _CurrentPanel.CloseRewards(),
                    },
                    _freePlace = new Element { Grow = 1 },
                    _OpenOneChestButton = OpenButton(() => _CurrentPanel.OpenLastOpenedChest()),
                    _OpenMultipleChestsButton = OpenButton(() => _CurrentPanel.OpenMultipleChestsOfLastOpenedType()),
                    _OpenMegaChestButton = OpenButton(() => _CurrentPanel.OpenChest(ItemsConstants.MegaChestId, 1)),
                ],
            },
        ];
        _OpenMegaChestButton.Text = "Menu/Chests/OpenMega";
    }

    public bool CurrentChestIsMega => _ChestId == ItemsConstants.MegaChestId;

    public void SetRewards(List<InventoryItemDescriptor> rewards, string chestId)
    {
        var chest = _ChestsService.GetChestProductData(chestId);
        var card = rewards.Count == 1 ? SingleCard : SharedCard;
        _ChestId = chestId;
        _ground.Colours = chest.Colours;
        _picture.Show(chest, isOpen: true);
        _RewardsContent.Width = Math.Min(rewards.Count, MaxVisibleCards) * (card.X + Space.Part) - Space.Part;
        _RewardsContent.Height = card.Y;
        _RewardsContent.SetViewedItems(rewards.Select(item => new InventoryItemWidgetData(item, showInfo: true, fullRP: false)));
        _RewardsContent.IterateHosts((host, _) =>
        {
            host.Width = card.X;
            host.Height = card.Y;
        });
    }

    public override void ChangeState(bool enable)
    {
        base.ChangeState(enable);
        if (!enable)
            return;

        // Whoever clicks through the roll must not pay for the next chests.
        Refresh();
        ClearPlaceUnderPointer();
        _clickGuard.Hold();
        foreach (var (index, host) in _RewardsContent.Hosts.Take(MaxVisibleCards).Where(host => host.IsActive).Index())
            host.StartRoutine(RewardCards.Reveal(host, index * CardsApartSeconds));
    }

    public override void Refresh()
    {
        bool isMegaNext = _CurrentPanel.MegaChestAvailable;
        int count = Math.Min(_ChestsService.GetAvailableChestsCount(_ChestId), ChestModule.MaxChestsAtOnce);
        _OpenMegaChestButton.IsActive = isMegaNext && !CurrentChestIsMega;
        _OpenOneChestButton.IsActive = !isMegaNext && !CurrentChestIsMega;
        _OpenMultipleChestsButton.IsActive = _OpenOneChestButton.IsActive && count >= 2;
        _OpenOneChestButton.Role = _OpenMultipleChestsButton.IsActive ? Role.Plain : Role.Main;
        ShowOffer(_OpenOneChestButton, 1);
        ShowOffer(_OpenMultipleChestsButton, count);
    }

    private static Button OpenButton(Action onClick) => new() { Width = 432, Height = ButtonHeight, Role = Role.Main, Clicked = onClick };

    /// <summary>
    /// Moves the row's free place to the pointer, so that further clicks do nothing, at whatever pace they come. "All chests" must not be
    /// there either: it would uncover the button that opens the next chest.
    /// </summary>
    private void ClearPlaceUnderPointer()
    {
        var pointer = World.Input.Mouse.Position;
        _freePlace.SceneObject.Index = 1;
        if (pointer.Y <= _buttons.Box.ScreenRect.Top + ButtonHeight * World.Screen.Scale)
            _freePlace.SceneObject.Index = Enumerable.Range(0, _buttons.SceneObject.Children.Count).MaxBy(MeasureRoom);

        float MeasureRoom(int place)
        {
            _freePlace.SceneObject.Index = place;
            var free = _freePlace.Box.ScreenRect;
            return Math.Min(pointer.X - free.Left, free.Right - pointer.X);
        }
    }

    private Plate Tray() => new(Hue.OverBattle)
    {
        Cut = 24, Flow = Flow.Column, Padding = new Edges(TrayPadding, Space.Part, TrayPadding, 0), Gap = Space.Part,
        Children =
        [
            new Heading("DailyRewards/RewardWindow/Title"),
            _RewardsContent,
            new Element { Height = 12 },
        ],
    };

    private void ShowOffer(Button button, int count)
    {
        button.Caption.SetLocalized("Menu/Chests/OpenCount", count);
        button.Price = ("key", count * _ChestsService.GetChestPrice(_ChestId));
    }
}
