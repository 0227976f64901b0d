/*
 * Drives one chest opening from the first click to the list of winnings. A public Show method
 * calls Begin, which resets what the previous opening left, and then starts the strip. The strip
 * calls back: once for each reward, which goes to ShowRewardAnimation and a pooled card, and once
 * at the end, which goes to Finish. Presses reach SkipAnimations, which works on two pieces of
 * shared state: the strip's CurrentAnimationSkipped flag and _showAll. Begin must come before the
 * roll, as both have to be cleared by then.
 */
using System.Collections;
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Purchasing;
using QV.UI;
using UI.Menu.TopBar;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>
/// Covers the screen while chests are opened: the strip rolls onto the last item won, and a card turns up for each.
/// A click, Space, Enter or Escape doubles the speed. With several chests, another one after the first card leads to the list of all.
/// </summary>
public sealed class RouletteStateWidget : ChestPanelStateBase
{
    private const float StripBottom = 120, StageHeight = 648, ChestPopSeconds = .45f;

    /// <summary>The click or key that opened the chest must not hurry the roll as well.</summary>
    private const float SkipLockSeconds = .35f;

    [Dependency] private readonly TopBarOverlayPanel _TopBarOverlayPanel = null!;
    [Dependency] private readonly ChestsService _ChestsService = null!;
    [Dependency] private readonly AudioService _AudioService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    private readonly MoorGround _ground;
    private readonly ChestPicture _chest;
    private readonly CanvasGroup _chestFade = new();
    private readonly Title _ChestTitle;
    private readonly RouletteScrollWidget _Scroll;
    private readonly Element _TipText, _RewardWidgetsContainer;
    private readonly Body _tip;
    /// <summary>
    /// A pool: cards are kept after use, and PopRewardWidget hands out an idle one or adds another.
    /// </summary>
    private readonly List<RouletteRewardWidget> _RewardWidgets = [];
    /// <summary>
    /// Ends a multiple opening at once. It is null in a single opening and until the first card of
    /// a multiple one, and Begin clears it.
    /// </summary>
    private Action? _showAll;
    /// <summary>
    /// The Clock.RealNow at which Begin ran; SkipAnimations measures its lock from here.
    /// </summary>
    private double _startedAt;

    public RouletteStateWidget() => Children =
    [
        new ScreenGround(),
        _ground = new MoorGround(new Vector2(2560, 1080), new Vector2(1280, 340), 290, 500, round: 0),
        new Element
        {
            Height = 1080,
            Children =
            [
                _chest = new ChestPicture(620) { Top = -6, Components = [_chestFade] },
                _RewardWidgetsContainer = new Element { Top = 0, Height = StageHeight },
                _Scroll = new RouletteScrollWidget { Left = 0, Right = 0, Bottom = StripBottom },
                _TipText = new Row
                {
                    Bottom = Space.Panel, Height = 48, Gap = 12,
                    Children =
                    [
                        new Icon("mouse-left", 40),
                        new KeyHint { TextKey = "Menu/Chests/SpeedUpKey" },
                        _tip = new Body { Lines = 1 },
                    ],
                },
            ],
        },
        new Headline { Children = [_ChestTitle = new Title { Left = Space.Edge, Top = Space.Panel, Height = 80 }] },
        new ClickBlocker { Name = "SkipTapArea", Clicked = SkipAnimations },
    ];

    public override bool GetKeysButtonSupported => false;

    public override bool MegaChestHeaderSupported => false;

    public Sprite GroundOf(ChestProductData chest) => _ground.PictureOf(chest.Colours);

    public override void ChangeState(bool enable)
    {
        // A repeated call with the same state must not go on, because the code below would hide
        // cards that are still playing.
        if (enable == IsActive)
            return;

        base.ChangeState(enable);
        _TopBarOverlayPanel.Show(!enable);
        // Runs on entering as well as on leaving, so that no card of an earlier opening lies over
        // the next roll.
        foreach (var card in _RewardWidgets)
            card.Hide();
    }

    /// <param name="selectedReward">An element of <paramref name="rewards"/>.</param>
    public void ShowRouletteRollAnimation(
        string chestId, List<InventoryItemDescriptor> rewards, InventoryItemDescriptor selectedReward, Action onComplete)
    {
        Begin(chestId);
        _Scroll.Roll(
            rewards, selectedReward, () => ShowRewardAnimation(selectedReward, hideOnComplete: false),
            () => Finish([selectedReward], chestId, onComplete));
    }

    /// <param name="lastReward">The element of <paramref name="rewards"/> that equals the last selected reward.</param>
    public void ShowRouletteMultipleRollAnimation(
        string chestId, List<InventoryItemDescriptor> rewards, List<InventoryItemDescriptor> selectedRewards,
        InventoryItemDescriptor lastReward, Action onComplete)
    {
        // A copy to take from, because ShowAll still needs the whole selectedRewards list. The
        // strip asks for exactly as many cards as the queue holds.
        var unshown = new Queue<InventoryItemDescriptor>(selectedRewards);
        Begin(chestId);
        // With three rewards at normal speed, the strip calls ShowNext after 5 and 6 seconds of
        // the steady roll, then again when the 10 second slowing roll ends, and ShowAll 3 seconds
        // after that.
        _Scroll.RollLoop(rewards, selectedRewards.Count, lastReward, ShowNext, ShowAll);

        void ShowNext()
        {
            // Arguments are evaluated from left to right, so Count is what remains after this card
            // is taken. Three rewards give 2, 1 and 0: the first two cards hide when done, and the
            // last one stays.
            ShowRewardAnimation(unshown.Dequeue(), hideOnComplete: unshown.Count > 0);
            _showAll = ShowAll;
            RefreshTip();
        }

        void ShowAll() => Finish(selectedRewards, chestId, onComplete);
    }

    public void SkipAnimations()
    {
        if (Clock.RealNow - _startedAt < SkipLockSeconds)
            return;

        // Needs an earlier press as well as a first card. A first press that comes after several
        // cards still only doubles the speed, and the next one opens the list.
        if (_Scroll.CurrentAnimationSkipped && _showAll != null)
        {
            _AudioService.PlaySound2D("RewardReveal");
            _showAll();
            return;
        }

        // The strip reads the flag in every frame, so the running roll speeds up from here on.
        // Cards that are already out don't read it and have to be told below.
        _Scroll.CurrentAnimationSkipped = true;
        RefreshTip();
        foreach (var card in _RewardWidgets)
            card.Skip(_Scroll.Speed);
    }

    protected override void OnUpdate()
    {
        // A key that is pressed while a window is open is left to that window and doesn't hurry
        // the roll.
        if ((World.Input.WasPressed(Key.Space) || World.Input.WasPressed(Key.Enter)) && !_UIWindowsService.AnyWindow)
            SkipAnimations();
    }

    private void Begin(string chestId)
    {
        var chest = _ChestsService.GetChestProductData(chestId);
        _startedAt = Clock.RealNow;
        _ChestTitle.SetLocalized(chest.NameKey);
        _ground.Colours = chest.Colours;
        _chest.Show(chest, isOpen: true);
        // FadeOutChest left this at 0 if a chest was opened here before.
        _chestFade.Alpha = 1;
        _showAll = null;
        _Scroll.CurrentAnimationSkipped = false;
        // Must follow the two resets above, because the tip is worked out from both.
        RefreshTip();
        _AudioService.PlaySound2D("ChestOpen");
        // The scale is .6 where Ease.Pop gives 0, and full size where it gives 1.
        StartRoutine(this.Run(ChestPopSeconds, t => _chest.Box.LocalScale = new Vector3(.6f + .4f * Ease.Pop(t))));
    }

    // Says what the next press does, if it does anything.
    private void RefreshTip()
    {
        bool isHurried = _Scroll.CurrentAnimationSkipped;
        // Not hurried: the tip offers the speed-up. Hurried with _showAll set: it offers the list.
        // Hurried without it: another press has no effect, so the tip is hidden. Call this after
        // each change to either value.
        _TipText.IsActive = !isHurried || _showAll != null;
        _tip.SetLocalized(isHurried ? "Menu/Chests/ShowAll" : "Menu/Chests/SpeedUp");
    }

    private void Finish(List<InventoryItemDescriptor> won, string chestId, Action onComplete)
    {
        _CurrentPanel.ShowRewards(won, chestId);
        onComplete();
    }

    private void ShowRewardAnimation(InventoryItemDescriptor descriptor, bool hideOnComplete)
    {
        var card = PopRewardWidget();
        card.ShowItemRewardAnimation(descriptor, hideOnComplete);
        // A card that turns up after the press missed the loop in SkipAnimations, so it takes over
        // the current speed here: 1, or 2 once hurried.
        card.Skip(_Scroll.Speed);
        _AudioService.PlaySound2D(hideOnComplete ? "Toast" : "RewardReveal");
        // Only the card that stays, the sole or last one, makes the chest fade; during the steady
        // roll the chest remains visible.
        if (!hideOnComplete)
            StartRoutine(FadeOutChest());
    }

    private RouletteRewardWidget PopRewardWidget()
    {
        // A new card is built only when all the others are busy, so the pool grows no larger than
        // the number of cards that were needed at the same time.
        var card = _RewardWidgets.Find(other => !other.Busy);
        if (card == null)
        {
            card = _RewardWidgetsContainer.SceneObject.AddChild(new RouletteRewardWidget());
            _RewardWidgets.Add(card);
        }

        // Asks for the last place among the siblings, since a reused card would otherwise keep its
        // old place before cards that are still busy.
        card.SceneObject.Index = int.MaxValue;
        return card;
    }

    private IEnumerator FadeOutChest() => this.Run(Motion.Reward, t => _chestFade.Alpha = 1 - t);
}
