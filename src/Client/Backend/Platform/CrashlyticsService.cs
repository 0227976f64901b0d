/*
 * Keeps a text with the player id and active scene up to date, and writes it to the log as an
 * error when an unhandled exception is raised. The subscriptions start only when the platform is
 * available and end at Unload or when the game quits.
 */
using MorvelLib.ServerClientUtils;

namespace Common.Core.Features.FirebaseIntegration;

/// <summary>Adds the player id and the active scene to the log when the game crashes.</summary>
public sealed class CrashlyticsService : ILoadableService, IUnloadableService
{
    public const string SceneKey = "scene";

    [Dependency] private readonly FirebaseService _FirebaseService = null!;
    [Dependency] private readonly RequestQueue _RequestQueue = null!;
    [Dependency] private readonly World _World = null!;

    private bool _Loaded;

    /// <summary>What a crash report is tagged with; empty until the platform is available.</summary>
    public string Keys { get; private set; } = "";

    public void Load()
    {
        _Loaded = true;
        _FirebaseService.WhenReady(Subscribe);
    }

    public void Unload()
    {
        // Makes a Subscribe that is still waiting do nothing. Removing a handler that was not
        // added is harmless, so this may run early or twice.
        _Loaded = false;
        _World.Scenes.ActiveChanged -= SetScene;
        _World.Application.Quitting -= Unload;
        AppDomain.CurrentDomain.UnhandledException -= OnCrash;
    }

    private void Subscribe()
    {
        if (!_Loaded)
            return;

        // The event reports only later changes, so the current scene is set by hand.
        SetScene(_World.Scenes.Active);
        _World.Scenes.ActiveChanged += SetScene;
        _World.Application.Quitting += Unload;
        AppDomain.CurrentDomain.UnhandledException += OnCrash;
    }

    private void SetScene(Scene scene)
    {
        // The player id is read here, so a later change of it shows only after the next scene
        // change.
        Keys = $"user {_RequestQueue.PlayerId}, {SceneKey} {scene.Name}";
        EngineLog.Info($"{SceneKey} {scene.Name}");
    }

    private void OnCrash(object sender, UnhandledExceptionEventArgs crash) => EngineLog.Error($"Crash keys: {Keys}");
}
