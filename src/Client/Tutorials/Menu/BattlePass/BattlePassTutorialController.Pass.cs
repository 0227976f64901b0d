/*
 * Guides the player from the menu's greetings through a daily and an epic challenge to the rewards
 * of the first level. The daily step puts both staged challenges on real cards, and each quest
 * step then explains one and finishes it. Finishing pays the real challenges, which must lift the
 * pass level above zero before the rewards tab is asked for. The claim step runs once for the
 * normal reward and once for the premium one, and ends early when there is nothing to claim.
 */
using System.Collections;
using Assets.Scripts.UI.Menu.Inventory;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;
using QV.UI.Markers;

namespace Brakmoor.Client.Tutorials;

// The steps from the season's start to its first reward.
public sealed partial class BattlePassTutorialController
{
    /// <summary>Lets the menu's greetings pass, the season's start window among them.</summary>
    private sealed class GoToMainPanelStep(Action showBlackout) : MenuBattlePassTutorialStep("go_to_main_Panel")
    {
        [Dependency] private readonly TutorialService _TutorialService = null!;
        [Dependency] private readonly ISceneStatus _SceneStatus = null!;
        [Dependency] private readonly UIWindowGatesService _UIWindowGatesService = null!;

        public override IEnumerator Run()
        {
            // All three must be clear in the same check, so a window that opens just as loading
            // ends is waited for too.
            yield return Wait.While(() => _SceneStatus.IsLoading || _UIWindowGatesService.MenuGateShowing || _UIWindowsService.AnyWindow);
            // Completed before any guidance is given, so a restart halfway does not repeat the
            // tutorial.
            _TutorialService.CompleteCurrentTutorialNormal();
            showBlackout();
        }
    }

    private sealed class OpenPanelByTapOnWidgetStep() : MenuBattlePassTutorialStep("open_panel_by_tap_on_widget")
    {
        public override IEnumerator Run()
        {
            // Ends as soon as the panel is requested, not when it is fully shown. The next step
            // needs that head start to change the cards during the fade.
            yield return AskToClick(
                ReferenceContainer.BattlePassBadgeWidget, () => IsRequested(MenuPanelNames.BattlePass), "bp_open_panel");
            HintManager.CloseHint();
        }
    }

    private abstract class QuestsStep(string stepId) : MenuBattlePassTutorialStep(stepId)
    {
        private const float ReadingSeconds = .5f;

        [Dependency] protected readonly ILocalization _Localization = null!;

        /// <summary>
        /// Set by the hint's button and never cleared, so Explain can wait for it only once per
        /// step object. A second call would pass straight through.
        /// </summary>
        private bool _MessageConfirmed;

        /// <summary>
        /// Shows the hint with an OK button, waits until it is on screen and has had half a second,
        /// and only then points at the button. After the click the card is lifted again and the
        /// challenge finishes. The challenge must have been staged before, because staging sets its
        /// card.
        /// </summary>
        protected IEnumerator Explain(StagedChallenge challenge, string hint)
        {
            bool isShown = false;
            var button = new ButtonSetup(() => _MessageConfirmed = true, _Localization.Get(LocalizationKeys.Ok));
            PresentChallenge();
            HintManager.ShowHint(hint, challenge.Card.Widget, button, () => isShown = true);
            yield return Await(() => isShown, "hint");
            yield return Wait.Seconds(ReadingSeconds);
            yield return PointAt(HintManager.HintButton, () => _MessageConfirmed);
            HintManager.CloseHint();
            PresentChallenge();
            yield return challenge.Finish(ReferenceContainer.BPChallengesTab.FinishWidgetAnimationTransform);

            void PresentChallenge()
            {
                // The card's holder, because the card switches its own canvas on and off.
                Lift(ReferenceContainer.BattlePassWidget, sortingOrder: TutorialBlackout.SurroundingsOrder);
                Lift(challenge.Card.Widget.SceneObject.Parent!, enableControl: false);
            }
        }
    }

    private sealed class DailyQuestsStep(StagedChallenge daily, StagedChallenge epic) : QuestsStep("daily_quests_step")
    {
        public override IEnumerator Run()
        {
            // Staged while the panel is still fading in, so that the real challenges are never seen on these cards.
            var tab = ReferenceContainer.BPChallengesTab;
            yield return Await(() => tab.IsRunning, "challenges");
            // The tab must be running before its routines can be stopped, and they are stopped
            // before the cards are given other contents.
            tab.StopRoutines();
            daily.Stage(tab.DailyChallengesController);
            // Staged here although the epic step explains it later, so that both cards change at
            // once and the epic step finds its card ready.
            epic.Stage(tab.EpicChallengesController);
            yield return Explain(daily, "bp_daily_quests");
        }
    }

    private sealed class EpicQuestsStep(StagedChallenge epic) : QuestsStep("epic_quests_step")
    {
        public override IEnumerator Run()
        {
            yield return Explain(epic, "bp_epic_quests");
            // The payment from the finished challenges has to reach the pass level first, as the
            // steps that follow claim a reward of the first level.
            yield return Await(() => BattlePassService.CurrentLevel > 0, "pass level");
        }
    }

    private sealed class GoToRewardsStep() : MenuBattlePassTutorialStep("go_to_rewards")
    {
        public override IEnumerator Run()
        {
            var tabs = ReferenceContainer.BPTabGroup;
            Lift(ReferenceContainer.BattlePassWidget);
            yield return AskToClick(
                ReferenceContainer.RewardsButton,
                () => tabs.SelectedTab.Switch.TabIndex == BattlePassPanel.RewardsTabIndex,
                "bp_first_reward");
            HintManager.CloseHint();
        }
    }

    /// <summary>Claims a reward of the first level. The premium one is skipped without the pass.</summary>
    private sealed class ClaimRewardStep(string stepId, bool isPremium) : MenuBattlePassTutorialStep(stepId)
    {
        private const float AdmiringSeconds = 1;

        [Dependency] private readonly InappService _InappService = null!;

        public override bool Guides(WindowBase window) => window is BattlePassFeatureWindow;

        public override IEnumerator Run()
        {
            // Read when the step starts, not when the tutorial is built. A player who buys the
            // pass from the window offered after the normal reward therefore gets the premium step
            // as well.
            if (isPremium && !BattlePassService.HasPremium)
                yield break;

            var track = ReferenceContainer.BPRewardsTab;
            yield return Await(() => track.IsRunning, "reward track");
            // Segment 0 is the one whose reward is claimed, so the track is moved to its start
            // before the cell is looked up.
            track.ScrollRect.MoveTo(0);
            var reward = isPremium ? track.Segments[0].PremiumRewardDef : track.Segments[0].NormalRewardDef;
            // Covers a level without a reward on this track and one claimed earlier. Either way
            // the step ends without a hint.
            if (reward == null || BattlePassService.GetBattlePassRewardClaimed(reward.Id))
                yield break;

            var cell = ReferenceContainer.RewardsMarkerCanvas.SceneObject.AllBelow<BPRewardMarkerWidget>()
                .First(cell => cell.RewardId == reward.Id);
            Present(cell);
            yield return Await(() => cell.GatherButton.IsRunning, "reward to claim");
            // Waits for the claimed state in the service rather than for the click itself, so a
            // click that claims nothing does not end the step.
            yield return AskToClick(
                cell.GatherButton, () => BattlePassService.GetBattlePassRewardClaimed(reward.Id), "bp_claim_reward", cell);
            HintManager.CloseHint();

            // It points at the pass on offer, but the whole window can be used: closing it leads on too.
            if (FindOpenWindow<BattlePassFeatureWindow>() is { } window)
            {
                Lift(window.WindowHost);
                yield return PointAt(window.AcceptRoot, () => !IsOpen(window));
            }

            Present(cell);
            yield return Wait.Seconds(AdmiringSeconds);
            // Holds the next step back until windows are closed and a purchase has gone through,
            // so that its check for the premium pass sees the outcome.
            yield return Wait.While(() => _UIWindowsService.AnyWindow || _InappService.PurchaseInProgress);
        }
    }
}
