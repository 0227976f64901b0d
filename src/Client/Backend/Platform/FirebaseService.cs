using System.Collections;
using Brakmoor.Client.Backend;

namespace Common.Core.Features.FirebaseIntegration;

/// <summary>Holds back work until the platform for remote values, push messages and crash reports is known to be available.</summary>
/// <remarks>Here that platform is the services' HTTP server. Without its response, and in local-state mode, the work is dropped.</remarks>
public sealed class FirebaseService : ILoadableService
{
    private const float Timeout = 10;

    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;

    private readonly List<Action> _PendingCallbacks = [];

    public bool IsAvailable { get; private set; }

    public bool IsFailed { get; private set; }

    public void Load()
    {
        if (ServicesConnection.Current == null)
            IsFailed = true;
        else
            Fetch("", OnChecked);
    }

    public void WhenReady(Action callback)
    {
        if (IsAvailable)
            RunGuarded(callback);
        else if (!IsFailed)
            _PendingCallbacks.Add(callback);
    }

    /// <summary>Downloads one of the platform's files, and calls back in a frame whether that has succeeded or not.</summary>
    internal void Fetch(string fileName, Action<WebCall> onEnded) => _EngineEventProvider.StartRoutine(Download(fileName, onEnded));

    private static IEnumerator Download(string fileName, Action<WebCall> onEnded)
    {
        var connection = ContainerHolder.Container.Require<ServicesConnection>();
        var call = connection.Get($"{connection.Address.Root}/{fileName}");
        yield return call.WaitFor(Timeout);
        onEnded(call);
    }

    private static void RunGuarded(Action callback)
    {
        try
        {
            callback();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, nameof(FirebaseService));
        }
    }

    private void OnChecked(WebCall check)
    {
        Action[] pending = [.. _PendingCallbacks];
        _PendingCallbacks.Clear();
        if (check is not { IsDone: true, Error: null })
        {
            IsFailed = true;
            EngineLog.Error("Firebase is unavailable: " + check.Problem);
            return;
        }

        EngineLog.Info("Firebase initialized, project " + Game.Name);
        IsAvailable = true;
        foreach (var callback in pending)
            RunGuarded(callback);
    }
}
