using MorvelLib.ClientConfig;
using MorvelLib.SaveSystem;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogicBase;
using MorvelLib.SharedLogicClient;
using MorvelLib.UniversalSerializer;
using S;

namespace Common.Core.Features.Login;

/// <summary>Loads the player's state: the saved one, or a new player's.</summary>
public sealed class LoginService
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly Config _Config = null!;

    /// <summary>Registers the player's <see cref="UserProfile"/> and calls back.</summary>
    /// <param name="onFailed">Called if the save cannot be read right now. The save is left untouched and no new player is created.</param>
    public void Login(Action callback, Action<Exception> onFailed)
    {
        try
        {
            _Container.RegisterInstance(LoadLocalProfile());
        }
        catch (Exception exception)
        {
            onFailed(exception);
            return;
        }

        callback();
    }

    /// <summary>Builds the engine from the login's profile and replays the stored commands that are not yet part of it.</summary>
    /// <param name="build">Called a second time if the stored commands cannot be replayed.</param>
    public T StartSharedLogic<T>(Func<UserProfile, T> build) where T : ISharedLogic
    {
        var storage = StorageInitializer.TryInitStorage();
        var engine = build(_Container.Require<UserProfile>());
        storage.RemoveCommandsRange(0, engine.CommandSerialNumber);
        if (!storage.IsHaveAnyCommands)
            return engine;

        byte[] stateAtLogin = engine.SerializedState;
        if (!TryReplay(engine))
        {
            storage.RemoveAllCommands();
            _Container.RegisterInstance(Serializer.Deserialize<UserProfile>(stateAtLogin));
            return build(_Container.Require<UserProfile>());
        }

        if (!_Config.StoresCommands)
            new LocalSave(storage).Replace(engine.SerializedState);

        return engine;
    }

    /// <summary>A desktop has no game service to sign in to.</summary>
    public void SocialLogin(Action callback)
    {
        _Container.Require<SignalBus>().FireSignal(new SocialLoginFinishedSignal(SocialLoginFinishedSignal.Unavailable, DurationMs: 0));
        callback();
    }

    private static UserProfile LoadLocalProfile()
    {
        var storage = StorageInitializer.TryInitStorage();
        var profile = new LocalSave(storage).Read() ?? MakeNewProfile(storage);
        string playerId = new Guid(profile.UserId!).ToString();
        storage.SetString(PlayerPrefKeys.PlayerIdKey, playerId);
        EngineLog.Info("Player ID after login: " + playerId);
        return profile;
    }

    // Stored commands are useless without the state that they were run on.
    private static UserProfile MakeNewProfile(IStorage storage)
    {
        storage.RemoveAllCommands();
        return new DefaultStateFactory().MakeDefaultState(Guid.NewGuid());
    }

    private static bool TryReplay(ISharedLogic engine)
    {
        try
        {
            CommandProcessor.ApplyCommandsFromLogToState(engine);
        }
        catch (Exception exception) when (exception is not SQLite.SQLiteException)
        {
            EngineLog.Error($"The stored commands do not fit the profile and were dropped: {exception.Message}");
            return false;
        }

        // The player has seen these events: they are flushed now, before anything has subscribed.
        engine.OnExecuteScheduled?.Invoke();
        engine.ExecuteOrderedScheduledActions();
        return true;
    }
}
