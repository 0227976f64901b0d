using Brakmoor.Client.Battle;
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Battle;
using Gameplay.AbilitiyEffects;
using Gameplay.PassiveAbilities;
using MorvelLib.SharedLogicClient.Common.Core.GameInitialization.Matchmaking;
using QV.UI.ItemWidget;
using static Brakmoor.Client.Core.TaskKinds;

namespace Brakmoor.Client.App;

// Services that live as long as a battle map. The battle's own services are listed in LoadGameMode and UnloadGameMode.
public static partial class InitializationParameters
{
    public static List<Task> GameInitializationTasks =>
    [
        Load<ItemWidgetConstructionService>(),
        new WarmUpMapShadersTask(),
        Load<EffectSynchronizationService>(),

        // Before the game mode: a client that joins late builds vehicles while that is still waiting for the players.
        Load<PassiveAbilityConstructionService>(),
        new RegisterResourcePoolTask<PassiveEffectDisplay>(PassiveEffectDisplay.BigKey, PassiveEffectDisplay.BigTemplate),
        new RegisterResourcePoolTask<PassiveEffectDisplay>(PassiveEffectDisplay.SmallKey, PassiveEffectDisplay.SmallTemplate),
        new LoadGameMode(),
        new InjectSoftTutorialTask(),
        new FireSignalTask<ForceFullSnapshotSignal>(),
    ];

    /// <summary>Does for the first battle what the matchmaking scene does for the others.</summary>
    public static List<Task> HardTutorialLoadingTasks =>
    [
        PhotonTasks.ExecuteLoad,
        new ProcessHardTutorialMatchmakingTask(),
        PhotonTasks.ExecuteRoom,
        new WaitForTimeSynchronizationTask(),
        new SynchronizationServiceInitializationTask(),
        Load<GameQueryService>(),
        Load<PlayersLoadingStatusService>(),
    ];

    public static List<Task> GameUnloadTasks =>
    [
        new UnloadGameMode(),
        Unload<ItemWidgetConstructionService>(),
        Unload<EffectSynchronizationService>(),
        Unload<PassiveAbilityConstructionService>(),
        new UnregisterResourcePoolTask<PassiveEffectDisplay>(PassiveEffectDisplay.BigKey),
        new UnregisterResourcePoolTask<PassiveEffectDisplay>(PassiveEffectDisplay.SmallKey),
    ];
}
