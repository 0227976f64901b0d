namespace MorvelLib.SharedLogic.Modules;

/// <summary>Counts the progress of running challenges. The module that starts a challenge also cancels it and pays its reward.</summary>
public sealed class ChallengeModule : SharedLogicModule<ChallengeModuleState>
{
    private Dictionary<string, ChallengeDef>? _ChallengeDefs;

    public ChallengeModule()
    {
        ChallengeStarted = new(OrderedScheduledActionCaller);
        ChallengeCanceled = new(OrderedScheduledActionCaller);
        ChallengeCompleted = new(OrderedScheduledActionCaller);
        ChallengeProgressUpdated = new(ScheduledActionCaller);
    }

    /// <summary>Raised inside the command that completes a challenge.</summary>
    public event Action<string>? OnChallengeCompleted;

    public OrderedScheduledAction<string> ChallengeStarted { get; }
    public OrderedScheduledAction<string> ChallengeCanceled { get; }
    public OrderedScheduledAction<string> ChallengeCompleted { get; }
    public ScheduledAction<ChallengeState> ChallengeProgressUpdated { get; }

    public override int MakeDefaultStatePriority => 2;
    public List<ChallengeState> CurrentChallengesCopy => [.. State.ChallengesStates.Values];

    /// <summary>The rows of all pages that hold challenges, by id.</summary>
    public static Dictionary<string, ChallengeDef> GetChallengesDefs(Container container) =>
        container.Require<List<BattlePassDailyChallenge>>()
            .Concat<ChallengeDef>(container.Require<List<BattlePassEpicChallenge>>())
            .ToDictionary(row => row.Id);

    public bool GetChallengeCompleted(string id) => State.ChallengesStates.GetValueOrDefault(id) is { Completed: true };

    /// <summary>0 for a challenge that does not run.</summary>
    public int GetProgress(string id) => State.ChallengesStates.GetValueOrDefault(id)?.Progress ?? 0;

    /// <summary>Starts a challenge, or goes on with one that was cancelled at this progress.</summary>
    public bool StartChallenge(string id, int progress = 0, bool isCompleted = false)
    {
        if (State.ChallengesStates.ContainsKey(id))
            return false;

        State.ChallengesStates.Add(id, new ChallengeState { Id = GetDef(id).Id, Progress = progress, Completed = isCompleted });
        ChallengeStarted.Schedule(id);
        return true;
    }

    public bool CancelChallenge(string id)
    {
        if (!State.ChallengesStates.Remove(id))
            return false;

        ChallengeCanceled.Schedule(id);
        return true;
    }

    [SharedCommand]
    private void AddProgress(ChallengeEvent challengeEvent)
    {
        foreach (var challenge in State.ChallengesStates.Values.Where(challenge => !challenge.Completed))
        {
            var def = GetDef(challenge.Id);
            if (!Concerns(def, challengeEvent) || def.CollectType == CollectType.Max && challenge.Progress >= challengeEvent.Amount)
                continue;

            SetProgress(challenge, def, def.CollectType switch
            {
                CollectType.Max => challengeEvent.Amount,
                CollectType.Sum => challenge.Progress.AddSaturating(challengeEvent.Amount),
                _ => throw new NotSupportedException($"The challenge {def.Id} has the unknown collect type {def.CollectType}."),
            });
        }
    }

    /// <summary>For the battle pass tutorial.</summary>
    [SharedCommand]
    private void ForceCompleteChallenge(string challengeId)
    {
        if (State.ChallengesStates.GetValueOrDefault(challengeId) is not { Completed: false } challenge)
            return;

        var def = GetDef(challengeId);
        SetProgress(challenge, def, def.CollectAmount);
    }

    private void SetProgress(ChallengeState challenge, ChallengeDef def, int progress)
    {
        challenge.Progress = Math.Min(progress, def.CollectAmount);
        if (progress >= def.CollectAmount)
        {
            challenge.Completed = true;
            OnChallengeCompleted?.Invoke(challenge.Id);
            ChallengeCompleted.Schedule(challenge.Id);
        }
        ChallengeProgressUpdated.Schedule(challenge);
    }

    private ChallengeDef GetDef(string id) =>
        (_ChallengeDefs ??= GetChallengesDefs(Container)).GetValueOrDefault(id)
        ?? throw new KeyNotFoundException($"no def for challenge {id} found");

    private static bool Concerns(ChallengeDef def, ChallengeEvent challengeEvent)
    {
        if (def.ChallengeType != challengeEvent.ChallengeType)
            return false;

        string? value = challengeEvent.Parameters is { } parameters ? parameters.GetValueOrDefault(def.ParameterType) : "";
        return def.ParameterType == ChallengeParameterType.None || value == def.ParameterValue;
    }
}
