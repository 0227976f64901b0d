/*
 * Lays out the score lines on the left and the reward cards on the right, and animates both. Setup
 * comes first: it sizes the widget, stores the figures and puts the cards at the start of their
 * animation. Reveal then starts the counting and brings in the cards one after another.
 * UpdateReward swaps the list when the reward has been doubled, and animates the new cards
 * together. The card animation goes through ShowPart, which needs the CanvasGroup that CreateHost
 * adds.
 */
using System.Collections;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;
using MorvelLib.SharedLogicClient.Gameplay.Rewards;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>What the player has done in the battle, beside what they get for it.</summary>
public sealed class RewardDisplayWidget : Element
{
    private const float ScoreWidth = 520, RewardsApartSeconds = 0.22f;

    /// <summary>The rewards panel is sized to its cards, within these counts.</summary>
    private const int FewestPlaces = 2, MaxPlaces = 4;

    private readonly ScoreLine _DamageDisplay, _KillCountDisplay, _CaptureCountDisplay;
    private readonly InventoryItemScrollView _RewardsListing;

    public RewardDisplayWidget() => Children =
    [
        new Panel
        {
            Left = 0, Top = 0, Bottom = 0, Width = ScoreWidth, Flow = Flow.Column, Padding = Space.Panel, Gap = Space.Inner,
            CatchesPointer = false,
            Children =
            [
                new Heading("Game/UI/End/Score") { Height = 48 },
                new Element { Height = Space.Inner },
                _DamageDisplay = new ScoreLine("damage", "Game/UI/End/Damage"),
                _KillCountDisplay = new ScoreLine("skull", "Game/UI/End/Kills"),
                _CaptureCountDisplay = new ScoreLine("flag", "Game/UI/End/Capture"),
            ],
        },
        new Panel
        {
            Left = ScoreWidth + Space.Panel, Right = 0, Top = 0, Bottom = 0, CatchesPointer = false,
            Children =
            [
                new Heading("Game/UI/End/Rewards") { Left = Space.Panel, Right = Space.Panel, Top = Space.Panel, Height = 48 },
                _RewardsListing = new InventoryItemScrollView(CreateHost)
                {
                    Inset = new Edges(Space.Panel, 104, Space.Panel, Space.Panel),
                    NoContentDisplay = NoRewards(),
                },
            ],
        },
    ];

    /// <summary>The numbers stay at zero and the rewards hidden until <see cref="Reveal"/>.</summary>
    public void Setup(PlayerScoreCounter score, RewardListing reward)
    {
        // One reward still gets two places, three get three, and seven get four, with the others
        // left to scrolling. An empty list keeps two places, which leaves room for the notice that
        // there are no rewards.
        float listWidth = RewardCards.RowWidth(Math.Clamp(reward.Count, FewestPlaces, MaxPlaces));
        // The three gaps are the one between the panels and the two at the sides of the list.
        // Taking them and the score panel off the total leaves exactly listWidth for the cards.
        Width = ScoreWidth + listWidth + 3 * Space.Panel;
        _DamageDisplay.Setup((int)score.DamageDealt);
        _KillCountDisplay.Setup(score.KillCount);
        _CaptureCountDisplay.Setup(score.CapturePointsCollected);
        _RewardsListing.SetViewedItems(reward, rewindScroll: true);
        // Has to follow SetViewedItems, so that the hosts it has filled are covered. Without it
        // the cards would be seen while the panel slides in, before Reveal.
        _RewardsListing.IterateHosts((host, _) => ShowPart(host, 0));
    }

    /// <summary>Counts the numbers up and reveals the rewards one by one.</summary>
    public IEnumerator Reveal(IRushable rush, Action onReward)
    {
        // The counting runs on its own routines, so the lines count together while the cards come
        // in.
        foreach (var line in (ScoreLine[])[_DamageDisplay, _KillCountDisplay, _CaptureCountDisplay])
            line.CountUp();

        // The copy fixes the set of cards before the first pause. The panel does not wait for
        // Reveal to end, so UpdateReward can change the list while this loop is still running.
        foreach (var host in _RewardsListing.Hosts.Where(host => host.IsActive).ToList())
        {
            onReward();
            // The card's animation is not waited for: the next card starts after the pause,
            // whether or not this one has finished.
            StartRoutine(this.Run(Motion.Reward, part => ShowPart(host, part)));
            // Pausing on the panel that was passed in, not on this widget, ties the pause to the
            // panel's isRushed.
            yield return rush.Pause(RewardsApartSeconds);
        }
    }

    /// <summary>Replaces the rewards, and lets their cards pop up again.</summary>
    public void UpdateReward(RewardListing reward)
    {
        _RewardsListing.SetViewedItems(reward, rewindScroll: true);
        // No card waits for another here, and no sound is played; the panel plays a single one for
        // the whole update.
        _RewardsListing.IterateHosts((host, _) => StartRoutine(this.Run(Motion.Reward, part => ShowPart(host, part))));
    }

    private static Plate NoRewards() => new(Hue.Iron)
    {
        Inset = 0, CatchesPointer = false,
        Children =
        [
            new Icon("chest", 64) { Top = Space.Panel, Colour = Hue.Fog.Fade(.6f) },
            new Label("Game/UI/End/NoRewards") { Left = Space.Part, Right = Space.Part, Top = 104, Align = .5f },
            new Body("Game/UI/End/NoRewardsHint") { Left = Space.Part, Right = Space.Part, Top = 152, Align = .5f, Colour = Hue.Fog },
        ],
    };

    private static InventoryItemHost CreateHost()
    {
        var host = RewardCards.CreateHost();
        // Lets ShowPart fade a card as a whole through one alpha value.
        host.Components = [new CanvasGroup()];
        return host;
    }

    private static void ShowPart(InventoryItemHost host, float part)
    {
        host.SceneObject.Require<CanvasGroup>().Alpha = Ease.Out(part);
        // With easings that run from 0 to 1, the card grows from .8 to its full size. The depth
        // scale stays at 1.
        host.Box.LocalScale = new Vector3(new Vector2(.8f + .2f * Ease.Pop(part)), 1);
    }
}
