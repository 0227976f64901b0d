namespace Brakmoor.Client.Features;

/// <summary>Remembers the progress of each challenge that was last shown, so that the growth since then can be animated.</summary>
public abstract class ChallengeProgressSaver : ILoadableService
{
    [Dependency] protected readonly ChallengesService _ChallengesService = null!;
    [Dependency] protected readonly SignalBus _SignalBus = null!;

    private readonly Dictionary<string, int> _SavedChallengesProgress = [];

    public void Load()
    {
        foreach (var challenge in _ChallengesService.Challenges)
            SaveChallengeProgress(challenge.Id, challenge.Progress);

        _SignalBus.Subscribe<ChallengeStartedSignal>(signal => SaveChallengeProgress(signal.Id, 0), this);
    }

    public void SaveChallengeProgress(string id, int progress) => _SavedChallengesProgress[id] = progress;

    /// <summary>Returns 0 for an unknown challenge.</summary>
    public int ChallengeProgress(string id) => _SavedChallengesProgress.GetValueOrDefault(id);
}

/// <summary>What the challenges tab last showed.</summary>
public sealed class BattlePassChallengesPanelProgressService : ChallengeProgressSaver;

/// <summary>What the challenge toast last showed.</summary>
public sealed class BattlePassNotificationProgressService : ChallengeProgressSaver;
