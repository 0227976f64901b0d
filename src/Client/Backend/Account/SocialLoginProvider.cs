/*
 * Runs a sign-in in two halves that meet in nullable fields. Prepare starts the platform's
 * authentication, whose answer lands in _LoginResult; Login starts the LinkAccount routine, which
 * waits for that answer, sends the platform id and waits for _linkResult. Backend responses lead
 * to EndLogin directly or through a conflict, where the other profile is fetched and the player
 * chooses. Keeping the current profile forces the link, while taking the other one blocks this run
 * and asks for a restart.
 */
using System.Collections;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.ServerClientUtils;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogicBase;
using MorvelLib.SharedLogicClient;
using MorvelLib.UniversalSerializer;
using S;
using static Brakmoor.Client.Ui.Menu.ProfileConflictWindow;

namespace Common.Core.Features.Login;

/// <summary>Links the profile to an account on a platform. If that account has another profile, the player chooses one of them.</summary>
public abstract class SocialLoginProvider
{
    public const string UserCanceledSocialLoginKey = "UserCanceledSocialLogin";

    [Dependency] protected readonly RequestQueue _RequestQueue = null!;
    [Dependency] protected readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] protected readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] protected readonly IDataProvider<Definitions> _Definitions = null!;
    [Dependency] protected readonly Container _Container = null!;
    [Dependency] protected readonly World _World = null!;

    // Null while an authentication is running.
    private bool? _LoginResult = false;

    // Null while the account is being linked.
    private bool? _linkResult;
    /// <summary>
    /// Not null while a login is running, which is how Login recognizes a second call.
    /// </summary>
    private Action<bool>? _OnCompleteCallback;
    /// <summary>
    /// Set when the backend reports a conflict, and used if the player then takes the other
    /// profile.
    /// </summary>
    private Guid _NewSocialPlatformPlayerId;

    /// <summary>False after the player has cancelled a sign-in or signed out. Persists.</summary>
    public bool SocialLoginAvailable
    {
        get => _World.Preferences.GetInt(CanceledKey) == 0;
        set
        {
            // The preference records the refusal, so its values are inverted: 0 is available, 1 is
            // cancelled.
            _World.Preferences.Set(CanceledKey, value ? 0 : 1);
            _World.Preferences.Save();
        }
    }

    /// <summary>
    /// Judged by local state alone, without asking the backend.
    /// </summary>
    public bool IsLinked => SocialLoginAvailable && IsAuthenticated;

    /// <summary>The player's id on the platform. It opens the profile, so it must never be logged.</summary>
    protected abstract string SocialPlatformId { get; }

    protected abstract bool IsAuthenticated { get; }

    /// <summary>
    /// The connection's suffix is part of the key, so connections with different suffixes remember
    /// the refusal separately.
    /// </summary>
    private static string CanceledKey => UserCanceledSocialLoginKey + ServicesConnection.CurrentSuffix;

    /// <summary>Starts the authentication with the platform.</summary>
    public void Prepare(bool interactive)
    {
        // Leaves _LoginResult alone, so nothing is left waiting for an authentication that does
        // not start.
        if (!SocialLoginAvailable)
            return;

        // Must be cleared before the platform is called, since it may answer within the call.
        // Clearing it afterwards would erase that answer and leave LinkAccount waiting.
        _LoginResult = null;
        try
        {
            PreparePlatform();
            AuthenticatePlatform(interactive, success => OnAuthenticated(interactive, success));
        }
        catch (Exception exception)
        {
            EngineLog.Error($"auth plugin error {exception}");
            // If no answer has arrived, _LoginResult is still null and a running login keeps
            // waiting until the retry brings one.
            _UIWindowsService.OpenCriticalNotice("Error/SocialLoginProblem", "Loading/TryAgain", () => Prepare(interactive));
        }
    }

    /// <summary>Waits for the authentication that <see cref="Prepare"/> has started, then links the account.</summary>
    /// <param name="onComplete">Not called if the player switches to the other profile, which ends this run.</param>
    public void Login(Action<bool> onComplete)
    {
        if (!SocialLoginAvailable)
        {
            onComplete(false);
            return;
        }

        // The second caller is answered at once; the first keeps its callback and its run.
        if (_OnCompleteCallback != null)
        {
            EngineLog.Error("social login already in progress");
            onComplete(false);
            return;
        }

        EngineLog.Info("social login started");
        _OnCompleteCallback = onComplete;
        // Cleared before the routine starts, or LinkAccount would take the result of an earlier
        // login for its own.
        _linkResult = null;
        _EngineEventProvider.StartRoutine(LinkAccount());
    }

    /// <summary>
    /// The refusal persists, so Prepare and Login do nothing until SocialLoginAvailable is set to
    /// true again.
    /// </summary>
    public void SignOut(Action<bool>? callback)
    {
        SignOutPlatform();
        SocialLoginAvailable = false;
        callback?.Invoke(true);
    }

    /// <summary>
    /// An implementation may call back at once or later, but it has to call back: LinkAccount waits
    /// without a time limit.
    /// </summary>
    protected abstract void AuthenticatePlatform(bool interactive, Action<bool> onAuth);

    protected virtual void PreparePlatform() { }

    protected virtual void SignOutPlatform() { }

    private void OnAuthenticated(bool interactive, bool success)
    {
        EngineLog.Info($"auth response success {success}");
        _LoginResult = success;
        // A silent attempt that fails is no refusal. A start without an account gives false here,
        // yet the player can still sign in later; only a failed interactive attempt turns sign-in
        // off.
        if (success || !interactive)
            return;

        EngineLog.Info("social login available set to false");
        SocialLoginAvailable = false;
    }

    private IEnumerator LinkAccount()
    {
        while (_LoginResult == null)
            yield return null;

        EngineLog.Info("handle social platform auth response");
        if (_LoginResult == true)
            RequestSocialPlatformId(overwrite: false, OnLinkResponse);
        else
            EndLogin(false);

        // This wait spans the requests and the player's decision in the conflict window.
        // EndLogin(false) above has already set the result, so that path passes straight through.
        while (_linkResult == null)
            yield return null;

        var callback = _OnCompleteCallback;
        // Cleared before the call, so that the callback may itself start another login.
        _OnCompleteCallback = null;
        callback?.Invoke(_linkResult.Value);
    }

    /// <summary>If a response cannot be handled, the login ends without a link.</summary>
    private void Send<TResponse>(string method, Request request, Action<TResponse>? onResponse) where TResponse : class, new() =>
        _RequestQueue.SendRequest(method, request, (_, envelope) =>
        {
            try
            {
                // A body that decodes to null becomes a default response, so handlers need no null
                // check. Without a handler the body is not decoded at all.
                onResponse?.Invoke(RecordSerializer.Deserialize<TResponse>(envelope.Data) ?? new());
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, this);
                EndLogin(false);
            }
        });

    private void RequestSocialPlatformId(bool overwrite, Action<SetFacebookIdResponse>? onResponse)
    {
        EngineLog.Info("request social platform id");
        var request = new Request { SetFacebookIdRequest = new() { FacebookId = SocialPlatformId, Forced = overwrite } };
        Send(BackendMethods.SetSocialId, request, onResponse);
    }

    private void OnLinkResponse(SetFacebookIdResponse response)
    {
        // A conflict needs both a refusal and an id of 16 bytes, the length the Guid constructor
        // requires. Anything else is final: a refusal with an empty id ends the login as failed.
        if (response is not { Success: false, NewPlayerId.Length: 16 })
        {
            EngineLog.Info($"on social platform response {(response.Success ? "success" : "failed")}");
            EndLogin(response.Success);
            return;
        }

        _NewSocialPlatformPlayerId = new Guid(response.NewPlayerId);
        EngineLog.Info($"on social platform response failed (conflict) new profile id {_NewSocialPlatformPlayerId}");
        var request = new Request { GetProfileByFacebookIdRequest = new() { FacebookId = SocialPlatformId } };
        // The login stays open here; OnProfileResponse or the window decides how it ends.
        Send<GetProfileByFacebookIdResponse>(BackendMethods.GetProfileBySocialId, request, OnProfileResponse);
    }

    private void OnProfileResponse(GetProfileByFacebookIdResponse response)
    {
        if (response is { ResultCode: GetProfileByFacebookIdCode.OK, Profile: { } bytes }
            && Serializer.Deserialize<UserProfile>(bytes) is { } other)
        {
            ShowConflict(other);
            return;
        }

        EngineLog.Error($"get profile by facebook result: {response.ResultCode}");
        // With no profile behind the other id there is nothing to choose between, so the link is
        // forced. Other codes, and a profile that cannot be decoded, end the login without a link.
        if (response.ResultCode == GetProfileByFacebookIdCode.USER_PROGRESS_NOT_FOUND)
            RequestSocialPlatformId(overwrite: true, forced => EndLogin(forced.Success));
        else
            EndLogin(false);
    }

    private void ShowConflict(UserProfile other)
    {
        EngineLog.Info("show conflict progress dialog");
        // The summary's values come from rule modules, so the other profile needs an engine of its
        // own. It serves this comparison alone and does not replace the player's engine.
        var otherRules = new SharedLogicCore(other, _Definitions.Data, _Container.Require<LoginService>().EngineClock);
        var current = ProfileBaseInfo.GetProfileBaseInfo(_Container.Require<ISharedLogic>());
        var conflict = new ProfilesConflictData(current, ProfileBaseInfo.GetProfileBaseInfo(otherRules));
        _UIWindowsService.ScheduleWindowOpening<ProfileConflictWindow, ProfileConflictWindowResult>(
            WindowParameters.CriticalWindow, new SetupDataContainer().Set(conflict), OnConflictSettled);
    }

    private void OnConflictSettled(ProfileConflictWindowResult result)
    {
        // Any result other than Remote keeps the current profile.
        if (result == ProfileConflictWindowResult.Remote)
        {
            AdoptOtherProfile();
            return;
        }

        // Sent without a handler: the login ends as linked at once and does not wait for this
        // response.
        RequestSocialPlatformId(overwrite: true, onResponse: null);
        EndLogin(true);
    }

    // Nothing of the old profile may be sent under the new id, and a late response must not write the old id back.
    private void AdoptOtherProfile()
    {
        var commands = SharedLogicCommand.CommandProcessor;
        // Blocking comes before wiping, so that no new command can enter the log after it has been
        // emptied.
        commands.BlockedUntilGameRestart = true;
        commands.WipeCommandsLogAndRequestsInQueue();
        _RequestQueue.DisableWritePlayerIdFromResponse = true;
        _RequestQueue.Freeze();
        // LoginService takes the id from the save only if the queue has none, so an id set here
        // has precedence.
        _RequestQueue.PlayerId = _NewSocialPlatformPlayerId;

        EngineLog.Info("Progress transferred");
        _UIWindowsService.OpenCriticalNotice(
            "Menu/Dialog/RestartGameWindow", "Error/SharedLogicException/Restart", _World.Application.Restart);
    }

    /// <summary>
    /// Does not call the caller back itself. LinkAccount sees the result when it next resumes and
    /// then makes the call.
    /// </summary>
    private void EndLogin(bool success)
    {
        EngineLog.Info($"social platform end login success {success}");
        _linkResult = success;
    }
}
