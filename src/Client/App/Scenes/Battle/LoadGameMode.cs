using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Bots;
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Match;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using Gameplay.Abilities;
using Gameplay.PassiveAbilities;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;
using MorvelLib.SharedLogicClient.Gameplay.SceneSettingsService;
using MorvelLib.SharedLogicClient.Gameplay.Time;
using static Brakmoor.Client.Core.TaskKinds;

namespace Brakmoor.Client.App;

/// <summary>Loads the battle's services, notifies the room, and waits until all players have loaded.</summary>
public sealed class LoadGameMode : WaitingTask
{
    /// <summary>The room stops waiting for slow players after ten seconds, and for a slow master after twenty.</summary>
    private const float PlayersLimitSeconds = 60;

    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly IMessageSender _MessageSender = null!;
    [Dependency] private readonly PlayersLoadingStatusService _PlayersLoadingStatusService = null!;

    private readonly List<Task> _BaseGameplayTasks =
    [
        OnDemand<SceneObjectPoolContainer, SceneObjectPoolContainer>(),
        new ClearWindowsCacheTask(),
        new BaseLoadUIManagerTask(Path.GameUI),
        Load<TimeService>(),
        Load<RoomIntegrityService>(),
        Load<MasterMigrationService>(),
        Load<GameUIService>(),
        Load<StateService>(),
        new GameCameraInitializationTask(),
        new InjectWeatherVFXTask(),
        Load<VehicleSpawnService>(),
        Load<DestructableObjectsService>(),
        Load<VehicleMoveInputService>(),
        Load<VehicleSelectionService>(),
        Load<WeaponConstructionService>(),
        Load<AbilitiesService>(),
        Load<VehicleConstructionService>(),
        Load<VehicleStock>(),
        new WeaponsFeatureInitializationTask(),
        Load<VehicleUpsideDownScheduler>(),
        Load<PlayerScoreService>(),
        Load<DamageCountingService>(),
        Load<DamagePreprocessingService>(),
        Load<PassiveAbilitiesService>(),
    ];

    private readonly Dictionary<int, List<Task>> _ModesGameplayTasks = new()
    {
        [GameModes.CheckPoints] =
        [
            Load<CheckpointsModeService>(),
            Load<CheckpointsService>(),
            new BaseRegisterInstanceTask<AIService.Settings>(new(typeof(BotAIController))),
        ],
        [GameModes.Tutorial] =
        [
            Load<TutorialModeService>(),
            Load<CheckpointsService>(),
            new BaseRegisterInstanceTask<AIService.Settings>(new(typeof(TutorialBotAIController))),
        ],
    };

    private readonly List<Task> _BaseGameplayModeDependentTasks =
    [
        Load<AIService>(),
        Load<SceneConfigService>(),
    ];

    public override void Run()
    {
        if (!_ModesGameplayTasks.TryGetValue(_MatchData.GameModeIndex, out var modeTasks))
        {
            Fail(new NotSupportedException($"base gameplay services not exists for mode {_MatchData.GameModeIndex}"));
            return;
        }

        RunList(_BaseGameplayTasks, "base gameplay", then: () =>
            RunList(modeTasks, "mode gameplay", then: () =>
                RunList(_BaseGameplayModeDependentTasks, "base gameplay dependent", then: WaitForPlayers)));
    }

    private void RunList(List<Task> tasks, string name, Action then) => tasks.RunTasksListAsQueue(
        () =>
        {
            EngineLog.Info($"{name} tasks loaded");
            then();
        },
        (task, exception) => OnFailed(task, exception));

    private void WaitForPlayers()
    {
        if (Attempt(ReportLoaded))
            CompleteWhen(HaveAllLoaded, PlayersLimitSeconds, "the other players");
    }

    private void ReportLoaded()
    {
        // The room may have stopped waiting long ago, and only changes are signalled.
        _SignalBus.FireSignal(new ForceFullSnapshotSignal());
        _MessageSender.SendMessage(new PlayerLoaded(), reliable: true);
    }

    private bool HaveAllLoaded() => _PlayersLoadingStatusService.RoomLoss is var (code, message)
        ? throw new TaskFailedException(FailureText.RoomLost, $"The room is lost: {message} ({code})")
        : _Container.Require<StateService>().PlayersLoaded;
}
