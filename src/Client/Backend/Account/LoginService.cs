using Brakmoor.Client.Backend;
using Brakmoor.Shared.Backend;
using MorvelLib.ClientConfig;
using MorvelLib.SaveSystem;
using MorvelLib.ServerClientUtils;
using MorvelLib.SharedLogicBase;
using MorvelLib.SharedLogicClient;
using MorvelLib.UniversalSerializer;
using S;

namespace Common.Core.Features.Login;

/// <summary>Logs in and loads the player's state: the backend's or, in local-state mode, the saved one or a new player's.</summary>
public sealed class LoginService
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly Config _Config = null!;
    [Dependency] private readonly RequestQueue _RequestQueue = null!;
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly TimeProvider _Time = null!;

    private TimeProvider? _sessionClock;

    /// <summary>The clock for rule engines. With a backend it stands still at the login, as the backend's does.</summary>
    public TimeProvider EngineClock => _sessionClock ?? _Time;

    private static IStorage Storage => StorageInitializer.TryInitStorage();

    private SocialLoginProvider? SocialLoginProvider => _Container.ResolveOptional<SocialLoginProvider>();

    /// <summary>Registers the player's <see cref="UserProfile"/> and calls back.</summary>
    /// <param name="onFailed">Called if the save cannot be read right now. The save is left untouched and no new player is created.</param>
    public void Login(Action callback, Action<Exception> onFailed)
    {
        UserProfile? saved = null;
        if (!Attempt(() => saved = new LocalSave(Storage).Read(), onFailed))
            return;

        if (_Config.UseLocalState)
        {
            if (Attempt(() => Install(saved ?? LaunchOptions.Current.StateFactory.MakeDefaultState(Guid.NewGuid()), saved), onFailed))
                callback();

            return;
        }

        if (Attempt(() => PrepareRequest(saved), onFailed))
            SendInitRequest(saved, callback, onFailed);
    }

    /// <summary>Builds the engine from the login's profile and replays the stored commands that are not yet part of it.</summary>
    /// <param name="build">Called a second time if the stored commands cannot be replayed.</param>
    public T StartSharedLogic<T>(Func<UserProfile, T> build) where T : ISharedLogic
    {
        var storage = Storage;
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

        if (_Config.UseLocalState)
            new LocalSave(storage).Replace(engine.SerializedState);

        return engine;
    }

    /// <summary>Links the account if the player has signed in before. Calls back whether or not that succeeds.</summary>
    /// <param name="onFailed">Called instead if a listener of the signal throws.</param>
    public void SocialLogin(Action callback, Action<Exception> onFailed)
    {
        var bus = _Container.Require<SignalBus>();
        if (SocialLoginProvider is not { } provider)
        {
            Finish(SocialLoginFinishedSignal.Unavailable, durationMs: 0);
            return;
        }

        string failure = provider.SocialLoginAvailable ? SocialLoginFinishedSignal.Fail : SocialLoginFinishedSignal.Unavailable;
        double start = _World.Clock.RealNow;
        provider.Login(success =>
        {
            EngineLog.Info($"custom provider login successfully completed {success}");
            int durationMs = (int)MathF.Round((float)(_World.Clock.RealNow - start) * 1000);
            Finish(success ? SocialLoginFinishedSignal.Success : failure, durationMs);
        });

        void Finish(string result, int durationMs)
        {
            if (Attempt(() => bus.FireSignal(new SocialLoginFinishedSignal(result, durationMs)), onFailed))
                callback();
        }
    }

    private static bool Attempt(Action step, Action<Exception> onFailed)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception exception)
        {
            onFailed(exception);
            return false;
        }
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

    private static void HandOverSave()
    {
        if (ServicesConnection.Current is { IsOwn: true } connection && Storage.UserProfile is { } state)
            connection.HandOverSave(state, Storage.GetAllCommands().Select(stored => stored.ToCommand()));
    }

    private void PrepareRequest(UserProfile? saved)
    {
        SocialLoginProvider?.Prepare(interactive: false);
        HandOverSave();
        ServicesConnection.Current?.RecoverLastPlayer();
        if (saved != null && _RequestQueue.PlayerId == Guid.Empty)
            _RequestQueue.PlayerId = new Guid(saved.UserId!);

        // The last batch of a run is usually still unsent.
        _World.Application.Quitting += HandOverSave;
    }

    private void SendInitRequest(UserProfile? saved, Action callback, Action<Exception> onFailed)
    {
        EngineLog.Info($"Player ID before login: {_RequestQueue.PlayerId}");
        EngineLog.Info("Device ID: " + _RequestQueue.DeviceId);
        _RequestQueue.SendRequest(BackendMethods.Init, new Request { InitRequest = new() }, (response, envelope) =>
        {
            if (Attempt(() => OnUserStateLoaded(response, envelope, saved), onFailed))
                callback();
        });
    }

    private void OnUserStateLoaded(Response response, DataCollection envelope, UserProfile? saved)
    {
        if (Serializer.Deserialize<UserProfile>(envelope.Data ?? []) is not { UserId.Length: 16 } profile)
            throw new InvalidDataException("The backend has sent no profile.");

        _sessionClock = new SessionClock(response.Timestamp);
        Install(profile, saved);
        EngineLog.Info("init request completed");
    }

    private void Install(UserProfile profile, UserProfile? saved)
    {
        // The stored commands belong to the saved state, and are useless without it.
        if (saved == null || !saved.UserId.SequenceEqual(profile.UserId))
            Storage.RemoveAllCommands();

        string? lostSave = Storage.SetAsideFile ?? ServicesConnection.Current?.OwnServices?.Backend.SetAsideFile;
        if (profile.CommandSerialNumber == 0 && lostSave != null)
            Storage.SetString(PlayerPrefKeys.LostSaveKey, lostSave);

        _RequestQueue.PlayerId = new Guid(profile.UserId!);
        _Container.RegisterInstance(profile);
        EngineLog.Info($"Player ID after login: {_RequestQueue.PlayerId}");
    }
}
