using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Render.Effects;
using Brakmoor.Client.Ui.Framework;
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogicClient.Gameplay;
using QV.Gameplay.Weapons;
using TarvexPlugin.Services.Synchronization;

namespace Brakmoor.Client.App;

/// <summary>Starts receiving the room's snapshots, if the match's game mode has any.</summary>
public sealed class SynchronizationServiceInitializationTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly MatchData _MatchData = null!;

    protected override void AutoCompletedRun()
    {
        if (_MatchData.GameModeIndex is not (GameModes.CheckPoints or GameModes.Tutorial))
            throw new NotImplementedException($"game mode {_MatchData.GameModeIndex} SynchronizationService not implemented");

        var broadcaster = new CheckpointsModeSnapshotDataBroadcaster();
        _Container.BuildUp(broadcaster);
        var service = _Container.RegisterAndLoadService(new SynchronizationService<CheckpointsModeSnapshot>(broadcaster));
        _Container.RegisterInstance<ISnapshotReceiver>(service);
    }
}

/// <summary>Stops receiving the room's snapshots.</summary>
public sealed class SynchronizationServiceUnloadTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;

    protected override void AutoCompletedRun()
    {
        _Container.UnregisterAndUnloadService<SynchronizationService<CheckpointsModeSnapshot>>();
        _Container.Unregister<ISnapshotReceiver>();
    }
}

/// <summary>Releases the menu's cached windows.</summary>
public sealed class ClearWindowsCacheTask : AutoCompletedTask
{
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    protected override void AutoCompletedRun() => _UIWindowsService.ClearWindowsCache();
}

/// <summary>Creates the battle camera at the map's initial viewpoint.</summary>
public sealed class GameCameraInitializationTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;

    protected override void AutoCompletedRun()
    {
        var camera = _ResourceLoader.LoadResourceOnScene<GameCameraBehaviour>(Path.GameCamera)
            ?? throw new MissingResourceException(Path.GameCamera);
        if (_Container.ResolveOptional<GameCameraSpawnSettings>() is { } spawn)
            camera.AllignWithView(spawn.SpawnTransform);
        _Container.RegisterInstance(camera);
    }
}

/// <summary>Attaches the map's weather effect, if any, to the camera. Skipped at the lowest graphics level.</summary>
public sealed class InjectWeatherVFXTask : AutoCompletedTask
{
    [Dependency] private readonly GameCameraBehaviour _GameCamera = null!;
    [Dependency] private readonly SceneManagerService _SceneManager = null!;
    [Dependency] private readonly SettingsService _SettingsService = null!;

    protected override void AutoCompletedRun()
    {
        if (_SettingsService.Settings.GraphicsLevel.AppliedValue < 1)
            return;

        var weather = VisualEffect.GetEffect<AttachedParticleEffect>(Path.GetWeatherEffectName(_SceneManager.ActiveSceneType));
        weather?.SetTarget(_GameCamera.Camera.Transform, resetPosAndRot: true);
        weather?.Play();
    }
}

/// <summary>Loads the services that turn shots into damage and deaths.</summary>
public sealed class WeaponsFeatureInitializationTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;

    protected override void AutoCompletedRun()
    {
        _Container.RegisterAndLoadNewService<DamageProcessor>();
        _Container.RegisterAndLoadNewService<HealthService>();
        _Container.RegisterAndLoadNewService<DeathService>();
        _Container.RegisterAndLoadNewService<ProjectileProcessor>();
    }
}

/// <summary>Unloads the services that turn shots into damage and deaths.</summary>
public sealed class WeaponsFeatureUnloadTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;

    protected override void AutoCompletedRun()
    {
        _Container.UnregisterAndUnloadService<DamageProcessor>();
        _Container.UnregisterAndUnloadService<HealthService>();
        _Container.UnregisterAndUnloadService<ProjectileProcessor>();
        _Container.UnregisterAndUnloadService<DeathService>();
    }
}

/// <summary>Compiles the shaders of wrecks and effects for the map's look, while the loading panel still hides the pause.</summary>
public sealed class WarmUpMapShadersTask : AutoCompletedTask
{
    [Dependency] private readonly World _World = null!;

    protected override void AutoCompletedRun() => ShaderSamples.ForLoadedScene().WarmUp(_World);
}
