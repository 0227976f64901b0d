/*
 * Holds the steps that the controller runs one after another: a cutscene step used for each film,
 * and six lessons. For each step the controller fills the dependencies, calls Initialize,
 * subscribes it to signals and then runs its coroutine to the end. Lessons build on what earlier
 * ones leave behind: the first movement lesson hands the car to the player, and the aiming lesson
 * leaves the crosshair and the focused barrel to the shooting lesson. Waiting is done by polling
 * conditions in the coroutines; only the barrel's death arrives as a signal.
 */
using System.Collections;
using Brakmoor.Client.Battle.Bots;
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Stats;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Tutorials;

public sealed partial class HardTutorialController
{
    /// <summary>A cutscene or a lesson of the first battle.</summary>
    public abstract class TutorialStep : TutorialStepBase
    {
        /// <summary>
        /// The controller has the container fill these just before the step runs, so a constructor
        /// or field initialiser cannot use them.
        /// </summary>
        [Dependency] protected readonly HardTutorialUIReferenceContainer UIRefs = null!;
        [Dependency] protected readonly HardTutorialReferenceContainer Refs = null!;
        [Dependency] protected readonly DialogManager DialogManager = null!;
        [Dependency] protected readonly GestureHintManager GestureManager = null!;
        [Dependency] protected readonly TextHintManager HintManager = null!;
        [Dependency] protected readonly SwitchElementController SwitchElementController = null!;

        /// <summary>
        /// Null until Initialize has run. Player and GameCamera read through it, so an override of
        /// Initialize must call the base.
        /// </summary>
        protected HardTutorialController Controller { get; private set; } = null!;

        protected VehicleController Player => Controller._player;

        protected GameCameraBehaviour GameCamera => Controller._GameCameraBehaviour;

        public virtual void Initialize(HardTutorialController controller) => Controller = controller;

        /// <summary>
        /// Returns the element as well, so that a lesson can go on to read or set it, as with the
        /// joystick's value.
        /// </summary>
        protected T Switch<T>(bool active, Func<T, bool>? predicate = null) where T : ISwitchElement =>
            SwitchElementController.SetActiveFirst(active, predicate);

        /// <summary>Waits until a ring is reached. While it is out of view, a gesture shows which way to look.</summary>
        /// <param name="start">Where a player who goes astray is put back.</param>
        protected IEnumerator DriveInto(TutorialCheckpoint ring, Transform start)
        {
            // Two limits keep the gesture from flickering: it appears at 50 degrees or more and
            // goes below 25. At 40 degrees it stays as it was, shown or hidden.
            const float lostAngle = 50, foundAngle = 25;
            // Runs beside this routine and ends by itself once the ring is reached.
            Controller.StartRoutine(PutBackStrays(ring, start));
            while (true)
            {
                yield return Wait.Until(() => ring.Reached || !Controller.CheckCameraLookAtTarget(ring.Transform, lostAngle));
                // Either condition may have ended the wait, and a reached ring needs no gesture.
                if (ring.Reached)
                    yield break;

                var gesture = ShowWayTo(ring.Transform);
                // If the ring is reached here, the gesture is hidden first, and the next pass
                // finds the ring reached and leaves.
                yield return Wait.Until(() => ring.Reached || Controller.CheckCameraLookAtTarget(ring.Transform, foundAngle));
                gesture.Hide();
            }
        }

        /// <summary>Shows a gesture that tells which way to turn the view for a target, the shorter one.</summary>
        protected GestureHint ShowWayTo(Transform target)
        {
            // A positive angle means the target is to the right: 120 gives a look to the right and
            // -120 one to the left. The choice is made once and does not follow later turns of the
            // view.
            string way = Controller.SignedHorAngleToTarget(target) > 0 ? Gestures.LookRight : Gestures.LookLeft;
            return GestureManager.ShowGesture(way, UIRefs.SwipeRightGesturePos);
        }

        /// <summary>
        /// Checks once per frame until the ring is reached, and puts a straying player back at the
        /// start, facing the ring.
        /// </summary>
        private IEnumerator PutBackStrays(TutorialCheckpoint ring, Transform start)
        {
            var direction = (ring.Transform.Position - start.Position).Flat();
            var watch = new StrayWatch(Player);
            while (!ring.Reached)
            {
                if (watch.IsStray(Controller.Clock.Delta))
                {
                    // One unit above the start, at a standstill.
                    Controller.Teleport(Player, start.Position + Vector3.UnitY, Quaternion.LookRotation(direction), speed: 0);
                    // The view is turned to match the car and cut there at once, since a smooth
                    // turn would sweep across the scene.
                    GameCamera.SetCurrentTargetRotation(direction);
                    GameCamera.SnapToTarget();
                    // A new watch judges the player afresh from the place of return.
                    watch = new StrayWatch(Player);
                }
                yield return null;
            }
        }

        /// <summary>
        /// Must be called again after a film, because every change of cutscene mode takes the focus
        /// controller away from the camera.
        /// </summary>
        protected void ShowCrosshair()
        {
            Switch<CrosshairWidget>(true);
            GameCamera.SetFocusController(Player.FocusController);
        }
    }

    /// <summary>
    /// One class serves all three films: which one plays depends on how many have been started. The
    /// controller reads the id after Run, so it carries the scenario index of that moment.
    /// </summary>
    private sealed class CutsceneStep : TutorialStep
    {
        public override string StepId => $"cutscene_{Controller.CurrentScenarioIndex}";

        public override IEnumerator Run()
        {
            Controller.StartNextScenario();
            // The flag is raised by the cutscene signal. It must be up by the first check, or the
            // step would end while its film is still starting.
            yield return Wait.While(() => Controller._CutsceneInProcess);
        }
    }

    private sealed class MovementTrainingFirstStep : TutorialStep
    {
        [Dependency] private readonly GameInput _GameInput = null!;

        public override string StepId => "movement_training_1";

        public override IEnumerator Run()
        {
            // Ends what was set up for the opening film alone: the convoy's dust, and then the
            // forced level of detail.
            Controller.SettleDust();
            Controller._GraphicsService.ResetToAppliedSettings();
            Refs.PlatoTrigger.SceneObject.IsActive = true;
            Refs.SecondMovementTrainingCheckpoint.Activate();
            // The films drive at 15; the player now gets 11, while the other vehicles keep the
            // faster value.
            Player.StatsController!.AddBuffToStat(StatId.Speed, Controller._LocalPlayerSpeedReplacingBuff);
            // From here the player drives instead of the bot.
            Controller.SwitchLocalPlayerControll(aiControl: false);
            GameCamera.SetCurrentTargetRotation(Refs.CameraDirection1stScenario.Forward);
            yield return Wait.Seconds(1);

            // The mouse works from here on: a player who has passed a ring must be able to look for it.
            var stick = Switch<MovementJoystickWidget>(true, widget => widget == _GameInput.ActiveMovementJoystick?.MovementJoystickWidget);
            Switch<ScreenInputWidget>(true);
            HintManager.ShowHint("hard_tutorial_pull_the_joystick");
            // The condition turns true as soon as the stick leaves its centre.
            GestureManager.ShowCleverGesture(Gestures.Drive, delay: 1, UIRefs.JoystickGesturePos, () => stick.Value != Vector2.Zero);
            yield return DriveInto(Refs.SecondMovementTrainingCheckpoint, start: Refs.CameraDirection1stScenario);

            HintManager.CloseHint();
        }
    }

    /// <summary>
    /// Turns on no controls of its own: the joystick and the view still work from the lesson
    /// before. Strays return to the first ring, not to the start of the battle.
    /// </summary>
    private sealed class MovementTrainingSecondStep : TutorialStep
    {
        public override string StepId => "movement_training_2";

        public override IEnumerator Run()
        {
            Refs.CameraRotationPointCheckpoint.Activate();
            yield return Wait.Seconds(1);

            HintManager.ShowHint("hard_tutorial_route_the_joystick");
            yield return DriveInto(Refs.CameraRotationPointCheckpoint, start: Refs.SecondMovementTrainingCheckpoint.Transform);

            HintManager.CloseHint();
            Refs.SkyHalo.SceneObject.IsActive = false;
        }
    }

    private sealed class FindAnEnemyStep : TutorialStep
    {
        /// <summary>
        /// To either side, so the camp must lie within a cone of 20 degrees across.
        /// </summary>
        private const float MaxAngle = 10;

        public override string StepId => "find_enemy";

        public override IEnumerator Run()
        {
            // Takes the joystick away along with everything else. Only looking comes back below,
            // so the car has no stick to be driven with while the player searches.
            SwitchElementController.DisableAll();
            yield return Wait.Seconds(0.5f);

            Switch<ScreenInputWidget>(true);
            HintManager.ShowHint("hard_tutorial_look_around");
            var gesture = ShowWayTo(Refs.FindEnemyLooktransform);
            yield return Wait.Until(() => Controller.CheckCameraLookAtTarget(Refs.FindEnemyLooktransform, MaxAngle));

            gesture.Hide();
            HintManager.CloseHint();
            // The call belongs to the controller and outlives this step, so the line is spoken
            // over the film that follows. Skipping that film within the second cancels it.
            Controller.CallLater(1, () => DialogManager.StartDialog(FirstBattleDialogs.EnemyFound));
        }
    }

    // The ids of this step and the next are swapped, and the analytics rely on that.
    private sealed class AimTntStep : TutorialStep
    {
        /// <summary>
        /// An upper limit, so that a long or stuck speech cannot hold up the lesson.
        /// </summary>
        private const float MaxSpeechSeconds = 9;

        public override string StepId => "shoot_TNT";

        public override IEnumerator Run()
        {
            DialogManager.StartDialog(FirstBattleDialogs.EnemyInTrap);
            double speechEnds = Controller.Clock.Now + MaxSpeechSeconds;
            // Goes on as soon as the speech is over, and after nine seconds in any case.
            yield return Wait.Until(() => DialogManager.Hidden || Controller.Clock.Now >= speechEnds);

            ShowCrosshair();
            // The direction is fixed, unlike in ShowWayTo, so it relies on how the barrel lies
            // from the firing place.
            var gesture = GestureManager.ShowGesture(Gestures.LookLeft, UIRefs.SwipeLeftGesturePos);
            Refs.TNT.GestureMarkerProvider.IsEnabled = true;
            Refs.TNT.GestureMarkerProvider.ShowGesture(Gestures.Arrow);
            yield return Wait.Seconds(0.5f);

            HintManager.ShowHint("hard_tutorial_look_TNT");
            var focus = Player.FocusController!;
            // Only now can the barrel be focused. The next step takes it out again when the barrel
            // dies.
            focus.AddFocusObject(Refs.TNT.FocusTarget);
            // Both are needed: the barrel as the chosen target, and an aim that is valid.
            yield return Wait.Until(() => focus.AimIsValid && focus.FocusedTarget == Refs.TNT.FocusTarget);

            // Looking stops here, so the view cannot leave the barrel before the shot.
            Switch<ScreenInputWidget>(false);
            gesture.Hide();
            HintManager.CloseHint();
            Refs.TNT.GestureMarkerProvider.HideGesture();
        }
    }

    /// <summary>
    /// Run never sets off the barrel itself. It shows the fire button and waits, while OnDied
    /// answers the barrel's death and makes BlewUp come true.
    /// </summary>
    private sealed class ShootTntStep : TutorialStep
    {
        public override string StepId => "aim_TNT";

        public override void SubscribeToSignals() => SignalBus.Subscribe<DamageableDiedSignal<IDamageable>>(OnDied, this);

        public override IEnumerator Run()
        {
            // A fast mouse stops beside the barrel, and cannot correct that any more.
            var from = GameCamera.LookDirection;
            // Flattened, so only the direction in the ground plane is corrected.
            var onBarrel = (Refs.TNT.FocusTarget.FocusPosition - Player.CenterPosition).Flat().Normalized();
            yield return Controller.Run(0.3f, part => GameCamera.SetCurrentTargetRotation(Vector3.Lerp(from, onBarrel, Ease.Out(part))));

            HintManager.ShowHint("hard_tutorial_destroy_TNT");
            Switch<WeaponsWidget>(true).ShowOnlyFire();
            var weapons = Player.WeaponsController!;
            GestureManager.ShowCleverGesture(Gestures.Hold, delay: 1, UIRefs.WeaponWidgetGesturePos, () => weapons.Shooting);
            yield return Wait.Until(() => Refs.TNT.BlewUp);

            HintManager.CloseHint();
            // The speech may still be running, as the aiming lesson waits for it no longer than
            // its limit.
            DialogManager.SkipDialogs();
            Switch<CrosshairWidget>(false);
            Switch<WeaponsWidget>(false);
        }

        private void OnDied(DamageableDiedSignal<IDamageable> signal)
        {
            // The signal comes for other damageables too, and only the barrel counts.
            if (signal.Damageable != Refs.TNT.Damageable)
                return;

            // The barrel leaves the focus list before it blows up, and the victims are weakened
            // now, before the film strikes its first blow.
            Player.FocusController!.RemoveFocusObject(Refs.TNT.FocusTarget);
            Refs.TNT.BlowUp();
            WreckVictims();
        }

        /// <summary>
        /// Leaves the film only the last blow, which counts as the player's kill. The damage counts as an ally's:
        /// for all of it, a new player would gain a level before the menu has been explained.
        /// </summary>
        private void WreckVictims()
        {
            // An enemy with 2000 health takes 1999 and lives on with 1, until the film's kill.
            const float healthLeft = 1;
            var ally = Controller.GetVehicleByTeamAndIndex(FirstBattleScenarios.Allies, 1);
            foreach (byte victim in FirstBattleScenarios.Victims)
            {
                // A missing enemy is passed over; without the ally, none of them is weakened.
                if (ally != null && Controller.GetVehicleByTeamAndIndex(FirstBattleScenarios.Enemies, victim) is { } enemy)
                    Controller._HealthService.DealDamage(enemy, ally.Id, enemy.HealthApproved - healthLeft);
            }
        }
    }

    /// <summary>
    /// The only real fight: the last enemy can do damage, but starts weakened and relents when the
    /// player is badly hurt.
    /// </summary>
    private sealed class DestroyLastCarStep : TutorialStep
    {
        private const float EnemyHealth = 3000, SpeechSeconds = 4, HintDelay = 11.5f;

        /// <summary>The enemy stops firing below this share of the player's health.</summary>
        private const float Mercy = 0.4f;

        /// <summary>
        /// Follows the zero damage that every vehicle but the player's was given at the start; with
        /// that alone the enemy could not hurt anyone.
        /// </summary>
        private readonly ReplacingBuff _LastEnemyDamageReplacingBuff = new(50);

        public override string StepId => "destroy_last_car";

        public override IEnumerator Run()
        {
            // Without an enemy the step ends at once, and the tutorial still completes.
            if (Controller.GetVehicleByTeamAndIndex(LastEnemyTeam, LastEnemyIndex) is not { } enemy)
                yield break;

            // As long as the camera takes to glide back from the film.
            yield return Wait.Seconds(2);

            // Only ever lowers the health: 4200 takes 1200 damage, while 2500 stays as it is. This
            // damage counts as the player's own.
            if (enemy.HealthApproved > EnemyHealth)
                Controller._HealthService.DealDamage(enemy, Player.Id, enemy.HealthApproved - EnemyHealth);
            ReplaceDamage(enemy, _LastEnemyDamageReplacingBuff);
            // Every vehicle has registered its markers, so the test picks the one that belongs to
            // this enemy.
            Switch<VehicleStatusMarkerProvider>(true, marker => marker.SceneObject.IsWithin(enemy));

            // Whoever has skipped the film has nothing to listen to, but has not heard what to do either.
            bool isTold = !DialogManager.Hidden;
            // With the speech running, the controls come after 4 seconds and the hint 11.5 seconds
            // later. With no speech, both come at once.
            if (isTold)
                yield return Wait.Seconds(SpeechSeconds);

            Switch<ScreenInputWidget>(true);
            ShowCrosshair();
            Switch<WeaponsWidget>(true);
            Switch<FocusMarkerProvider>(true, marker => marker.SceneObject.IsWithin(enemy));
            // Runs beside this step, so that the enemy's mercy does not depend on how far the
            // hints have got.
            Controller.StartRoutine(Attack(enemy));
            HintManager.ShowHintWithDelay("hard_tutorial_destroy_last_enemy", isTold ? HintDelay : 0);

            // The speaker's plate would cover the player's health.
            yield return Wait.Until(() => DialogManager.Hidden || !enemy.IsAlive());
            Switch<StatusBar>(true);
            yield return Wait.While(() => enemy.IsAlive());

            // An enemy killed within the delay would otherwise be followed by a hint to destroy
            // it.
            HintManager.CancelDelayHint();
            HintManager.CloseHint();
            DialogManager.SkipDialogs();
        }

        /// <summary>
        /// Mercy is final: the target is dropped the first time the share falls below 0.4, and is
        /// not set again if health recovers.
        /// </summary>
        private IEnumerator Attack(VehicleController enemy)
        {
            var bot = enemy.SceneObject.Require<TutorialBotAIController>();
            bot.SetAttackTarget(Player);
            yield return Wait.Until(() => Player.NormalizedHealthRaw < Mercy);

            // The wait can outlast the enemy, so the bot may be gone by now.
            bot.IfAlive()?.SetAttackTarget(null);
        }
    }
}
