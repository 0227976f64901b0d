using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Bots;
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Match;
using Brakmoor.Client.Render.Cameras;
using GameServerProtocol.Sources.Data;
using Gameplay.Abilities;
using Gameplay.PassiveAbilities;
using MorvelLib.SharedLogicClient.Common.Core.GameInitialization.Matchmaking;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;
using MorvelLib.SharedLogicClient.Gameplay.SceneSettingsService;
using MorvelLib.SharedLogicClient.Gameplay.Time;
using static Brakmoor.Client.Core.TaskKinds;

namespace Brakmoor.Client.App;

/// <summary>Unloads the battle's services, the room and the match records. Continues if one of them fails.</summary>
public sealed class UnloadGameMode : Task
{
    [Dependency] private readonly MatchData? _MatchData = null;

    private readonly List<Task> _CommonTasks =
    [
        Unload<RoomIntegrityService>(),
        Unload<VehicleUpsideDownScheduler>(),
        Unload<MasterMigrationService>(),
        Unload<AIService>(),
        new WeaponsFeatureUnloadTask(),
        Unload<VehicleStock>(),
        Unload<VehicleConstructionService>(),
        Unload<WeaponConstructionService>(),
        Unload<VehicleSelectionService>(),
        Unload<SceneConfigService>(),
        Unload<CheckpointsService>(),
        Unload<VehicleSpawnService>(),
        Unload<DestructableObjectsService>(),
        Unload<VehicleMoveInputService>(),
        Unload<TimeService>(),
        new BaseUnregisterTask<GameCameraBehaviour>(),
        Unload<GameUIService>(),
        new BaseUnloadUIManagerTask(),
        new BaseUnregisterTask<SceneObjectPoolContainer>(),
        Unload<StateService>(),
        Unload<PlayerScoreService>(),
        new SynchronizationServiceUnloadTask(),
        PhotonTasks.ExecuteUnload,
        new MatchDataUnloadTask(),
        Unload<GameQueryService>(),
        Unload<PlayersLoadingStatusService>(),
        Unload<AbilitiesService>(),
        Unload<DamageCountingService>(),
        Unload<DamagePreprocessingService>(),
        Unload<PassiveAbilitiesService>(),
    ];

    private readonly Dictionary<int, List<Task>> _ModesGameplayTasks = new()
    {
        [GameModes.CheckPoints] = [Unload<CheckpointsModeService>(), new BaseUnregisterTask<AIService.Settings>()],
        [GameModes.Tutorial] = [Unload<TutorialModeService>(), new BaseUnregisterTask<AIService.Settings>()],
    };

    public override void Run()
    {
        var modeTasks = _MatchData == null ? [] : _ModesGameplayTasks.GetValueOrDefault(_MatchData.GameModeIndex, []);
        (Task Task, Exception Exception)? firstFailure = null;
        foreach (var task in _CommonTasks.Concat(modeTasks))
            task.RunTask(() => { }, (failed, exception) => firstFailure ??= (failed, exception));

        if (firstFailure is { } failure)
            OnFailed(failure.Task, failure.Exception);
        else
            Complete();
    }
}
