/*
 * Drives the first battle from its first film to its completion. Initialize readies everything for
 * the opening: all cars get the film's speed, a bot takes the player's wheel, the interface is
 * switched off and dust is raised. TutorialTask then walks through the step array, and each step
 * works through this controller's state and helpers. Films report through a cutscene signal, which
 * sets the flag that cutscene steps wait on and moves the camera and the panels. OnDestroyed gives
 * back the graphics and sound settings that reach beyond this scene.
 */
using System.Collections;
using Brakmoor.Client.App;
using Brakmoor.Client.Battle.Bots;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Render;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Render.Effects;
using Brakmoor.Client.Ui.Framework;
using Common.Core.Features.Stats;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Tutorials;

/// <summary>Runs the scripted first battle: three cutscenes and six lessons, in a fixed order.</summary>
public sealed partial class HardTutorialController : GameTutorialController
{
    /// <summary>
    /// The one enemy missing from the film's list of victims; the two must be changed together.
    /// </summary>
    public const byte LastEnemyTeam = 1, LastEnemyIndex = 2;

    private const string Id = TutorialService.HardTutorialId;
    private const float CameraReturnSeconds = 2;

    /// <summary>With so few vehicles and shots, this battle would otherwise be 5 dB quieter than those after it.</summary>
    private const float SoundVolume = 1.8f;

    [Dependency] private readonly HardTutorialReferenceContainer Refs = null!;
    [Dependency] private readonly GraphicsService _GraphicsService = null!;
    [Dependency] private readonly VehicleConstructionService _VehicleConstructionService = null!;
    [Dependency] private readonly SceneManagerService _SceneManager = null!;

    /// <summary>
    /// 15 equals the speed at which the films start the convoy, 11 is for the player's own driving,
    /// and 0 makes the other vehicles' shots harmless.
    /// </summary>
    private readonly ReplacingBuff _SpeedReplacingBuff = new(15), _LocalPlayerSpeedReplacingBuff = new(11), _DamageReplacingBuff = new(0);
    private readonly List<TrailEffect> _DustEffectList = [];

    /// <summary>
    /// The order is the course of the battle, and each step's position is reported as its number
    /// when it completes. The three cutscene steps are separate instances, so looking up the
    /// running one finds its own place.
    /// </summary>
    private readonly TutorialStep[] _TutorialSteps =
    [
        new CutsceneStep(),
        new MovementTrainingFirstStep(),
        new MovementTrainingSecondStep(),
        new FindAnEnemyStep(),
        new CutsceneStep(),
        new AimTntStep(),
        new ShootTntStep(),
        new CutsceneStep(),
        new DestroyLastCarStep(),
    ];

    /// <summary>
    /// Null when no audio service is registered, hence the conditional calls.
    /// </summary>
    private AudioService? _AudioService;
    private AttachedParticleEffect? _BigDustEffect;
    private VehicleController _player = null!;
    private TutorialStep? _step;
    private bool _CutsceneInProcess;

    /// <summary>The index of the running step; -1 before the first.</summary>
    public int StepNumber => Array.IndexOf(_TutorialSteps, _step);

    /// <summary>
    /// Ends the running film and brings about what it would have left behind; without a film it
    /// does nothing.
    /// </summary>
    public override void ForceSkipCurrentScenario()
    {
        if (CurrentScenario == null)
            return;

        base.ForceSkipCurrentScenario();
        // Only the opening moves the player to a new starting place, so only there must a skip
        // teleport the car.
        if (CurrentScenarioIndex == 0)
            Refs.FirstScenarioSkipTp.IsActive = true;

        // The film's lines go with it, also one that has not begun yet.
        CancelLaterCalls();
        DialogManager.SkipDialogs();

        // A cut, because the way back from an early shot leads through the scenery.
        _GameCameraBehaviour.SetCurrentTargetRotation();
        _GameCameraBehaviour.SnapToTarget();
    }

    /// <summary>
    /// The limit itself does not count: at exactly 10 degrees, a limit of 10 is not met.
    /// </summary>
    public bool CheckCameraLookAtTarget(Transform target, float maxDeltaAngle) => MathF.Abs(SignedHorAngleToTarget(target)) < maxDeltaAngle;

    /// <summary>
    /// Measured from the camera and not from the car. The offset is flattened, so a target's height
    /// makes no difference; below zero, it lies to the left.
    /// </summary>
    public float SignedHorAngleToTarget(Transform target) => Vector3.SignedAngle(
        _GameCameraBehaviour.LookDirection, (target.Position - _GameCameraBehaviour.Transform.Position).Flat(), Vector3.UnitY);

    protected override void OnStart() => _AudioService = ContainerHolder.Container.ResolveOptional<AudioService>();

    protected override void Initialize()
    {
        base.Initialize();
        // Everything after this relies on the player's vehicle, so its absence stops the tutorial
        // here.
        _player = VehicleController.LocalPlayerVehicle ?? throw new InvalidOperationException("The player has no vehicle.");
        this.Listen<CutsceneModeSignal>(SetCutsceneMode);

        foreach (var vehicle in _VehicleSpawnService.VehicleControllers)
        {
            vehicle.StatsController!.AddBuffToStat(StatId.Speed, _SpeedReplacingBuff);
            vehicle.VFXController?.EndGlow();
            // The player keeps real damage, which the barrel and the last enemy require. The
            // others may then fire at each other in a film without hurting anyone.
            if (vehicle != _player)
                ReplaceDamage(vehicle, _DamageReplacingBuff);
        }
        // Must come before the switch of control, which requires this component.
        _player.SceneObject.AddComponent<TutorialBotAIController>();
        SwitchLocalPlayerControll(aiControl: true);

        PrepareInterface();
        RaiseDust();
        // Holds for the opening film only; the first movement lesson resets it.
        _GraphicsService.SetLodBiasForce(2);
        _AudioService?.SetSFXMaxDistanceMultiplier(2);
        _AudioService?.SetSFXVolumeMultiplier(SoundVolume);
        Refs.SkyHalo.SetTarget(_GameCameraBehaviour.Transform);
    }

    protected override IEnumerator TutorialTask()
    {
        _SignalBus.FireSignal(new TutorialStartedSignal(Id));
        foreach (var (number, step) in _TutorialSteps.Index())
        {
            _step = step;
            // Uses the step's own type, so that fields declared in the single lessons are filled
            // too. It relies on Initialize having registered the interface references.
            _Container.BuildUp(step.GetType(), step);
            step.Initialize(this);
            step.SubscribeToSignals();
            yield return step.Run();

            // The sound rewards a finished lesson; the end of a film earns none.
            if (step is not CutsceneStep)
                _AudioService?.PlaySound2D("StepCompleted");
            step.UnsubscribeFromSignals();
            _SignalBus.FireSignal(new TutorialStepCompletedSignal(Id, step.StepId, number));
        }
        Complete();
    }

    /// <summary>A trail would otherwise stretch from the old place of a teleported vehicle to its new one.</summary>
    protected override void OnVehiclesTeleported()
    {
        foreach (var trail in _DustEffectList)
        {
            // Each trail is tied anew to the vehicle that it already follows, and then its drawn
            // line is cleared.
            trail.Attach(trail.AttachTarget!);
            trail.SceneObject.GetBelow<TrailRenderer>()!.Clear();
        }
    }

    /// <summary>
    /// A lost battle is recorded as completed just like a won one, before the menu loads.
    /// </summary>
    protected override void OnFailed()
    {
        Complete();
        _SceneManager.LoadScene(SceneType.Menu);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The scene may close in the middle of a step, which then never reaches its own
        // unsubscribing.
        _step?.UnsubscribeFromSignals();
        // Step 0 is the opening film, where the level of detail is still forced; from step 1 on it
        // has been reset.
        if (StepNumber == 0)
            _GraphicsService.ResetToAppliedSettings();
        _AudioService?.ResetSFXMaxDistanceMultiplier();
        _AudioService?.ResetSFXVolumeMultiplier();
    }

    /// <summary>
    /// Cumulative damage is set to 0 whatever value is passed, so the last enemy's 50 acts through
    /// the plain damage stat alone.
    /// </summary>
    private static void ReplaceDamage(VehicleController vehicle, ReplacingBuff damage)
    {
        foreach (var weapon in vehicle.WeaponsController!.Weapons.Values)
        {
            weapon.Stats.AddBuffToStat(StatId.Damage, damage);
            if (weapon.Stats.StatExists(StatId.CumulativeDamage))
                weapon.Stats.AddBuffToStat(StatId.CumulativeDamage, new ReplacingBuff(0));
        }
    }

    private void Complete()
    {
        _TutorialService.CompleteHardTutorial();
        _SignalBus.FireSignal(new TutorialCompleteSignal(Id));
    }

    /// <summary>
    /// Registers the two objects that the steps get injected, so it must run before the first step
    /// is built up.
    /// </summary>
    private void PrepareInterface()
    {
        Register(_UIManager.SceneObject.AddChild(new HardTutorialUIReferenceContainer()));
        var elements = Register(_UIManager.SceneObject.AddComponent<SwitchElementController>());
        foreach (var vehicle in VehicleIndexes.Values)
            vehicle.SceneObject.AllBelow<ISwitchElement>().ForEach(elements.AddElement);
        // Everything starts off, and each lesson switches on just what it teaches.
        elements.DisableAll();

        _CutscenePanel.SceneObject.AddChild(new SkipHint(this));
        _CutscenePanel.SetForceFraction(1);
    }

    /// <summary>
    /// The bot and the player's controller get opposite states, so the two never steer at once.
    /// Arrow and aiming follow whoever is driving.
    /// </summary>
    private void SwitchLocalPlayerControll(bool aiControl)
    {
        PlayerController.LocalPlayer!.IsEnabled = !aiControl;
        _player.SceneObject.Require<TutorialBotAIController>().Enable(aiControl);
        _player.View.ArrowView?.SceneObject.IsActive = !aiControl;
        if (aiControl)
            _player.FocusController!.SetProcessorType<TutorialBotFocusProcessor>();
        else
            _player.FocusController!.SetProcessorType<PlayerFocusProcessor>();
    }

    private void SetCutsceneMode(CutsceneModeSignal signal)
    {
        _CutsceneInProcess = signal.Enabled;

        // The view would otherwise come back turned towards whatever the film has locked on to.
        _GameCameraBehaviour.SetFocusController(null);
        // At the end the view glides back to the player. At the start a target is set only if the
        // signal asks for it.
        if (!signal.Enabled)
            _GameCameraBehaviour.SetTargetSmoothly(_player, CameraReturnSeconds, Refs.CameraTransitAnimationCurve);
        else if (signal.SetDefaultTarget)
            _GameCameraBehaviour.SetTarget(signal.DefaultCameraTarget);

        if (signal is { ShowCutscenePanel: true, Enabled: true })
        {
            _CutscenePanel.PlayExpandAnimation();
            _UIManager.SetCurrentPanel(_CutscenePanel.Name, SetupDataContainer.Empty);
        }
        else if (signal.ShowCutscenePanel)
        {
            // The game's own panel has to wait for the bars to close, so the change is left to the
            // animation's end.
            _CutscenePanel.PlayCollapseAnimation();
            _CutscenePanel.OnAnimationFinished += TurnOffTheCutScene;
        }
    }

    private void TurnOffTheCutScene(float fraction)
    {
        // Removes itself on the first call; otherwise each later animation would bring up the
        // battle panel as well.
        _CutscenePanel.OnAnimationFinished -= TurnOffTheCutScene;
        _UIManager.SetCurrentPanel(_GameHUD.Name, SetupDataContainer.Empty);
    }

    /// <summary>Replaces the wheels' own effects with the convoy's clouds.</summary>
    private void RaiseDust()
    {
        foreach (var wheel in _VehicleSpawnService.VehicleControllers.SelectMany(vehicle => vehicle.View.WheelsVFXViews))
        {
            wheel.RemoveDustEffect();
            wheel.RemoveSlipEffect();
        }

        // Only the player's own team gets trails, chosen by chassis; a vehicle without a matching
        // effect goes without.
        foreach (var ally in _VehicleSpawnService.VehicleControllers.Where(vehicle => vehicle.TeamIndex == _player.TeamIndex))
        {
            string chassis = _GameQueryService.IdConverter.GetVehicle(ally.Id).ChassisId;
            if (VisualEffect.GetEffect<TrailEffect>(Path.GetTutorialDustEffect(chassis)) is not { } trail)
                continue;

            trail.Attach(ally.Transform);
            trail.Play();
            _DustEffectList.Add(trail);
        }

        // One large cloud follows the first clan vehicle, just behind the player. Without that
        // vehicle, the trails alone remain.
        if (GetVehicleByTeamAndIndex(0, 1) is not { } second)
            return;

        _BigDustEffect = VisualEffect.GetEffect<AttachedParticleEffect>(Path.TutorialBigDust);
        _BigDustEffect?.SetTarget(second.Transform, resetPosAndRot: true);
        _BigDustEffect?.Play();
    }

    /// <summary>
    /// Undoes RaiseDust when the player takes over. The list is emptied so that later teleports
    /// leave the detached trails alone, and only the player's car gets its wheel effects back.
    /// </summary>
    private void SettleDust()
    {
        _BigDustEffect?.Stop();
        _DustEffectList.ForEach(trail => trail.Detach());
        _DustEffectList.Clear();
        _VehicleConstructionService.AttachWheelsVFX(_player.View);
    }
}
