/*
 * Carries challenge progress from the handlers to the rules and the rules' answers back to the
 * signal bus. Load reads the definitions, creates the handlers and subscribes to the module. From
 * then on a handler calls SendProgressEvent, the event waits in a queue, and OnUpdate passes it on
 * as an AddProgress command when no fight is running. The module's callbacks come back as
 * ChallengeStartedSignal, ChallengeCanceledSignal and ChallengeUpdatedSignal, and add or remove
 * handlers on the way.
 */
using System.Globalization;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.Features;

/// <summary>Keeps one handler for each type of open challenge, and sends the handlers' events to the rules.</summary>
public sealed class ChallengesService : ILoadableService, IChallengeProgressEventSender
{
    /// <summary>
    /// Filled by a scan for ChallengeHandlerAttribute, so a new handler needs only the attribute.
    /// Marking two classes with the same challenge type makes ToDictionary throw, and the service
    /// can't be used at all.
    /// </summary>
    private static readonly Dictionary<ChallengeType, Type> _HandlersTypes = TypeScan
        .Marked<ChallengeHandlerAttribute>(typeof(ChallengesService).Assembly)
        .ToDictionary(handler => handler.Attribute.ChallengeType, handler => handler.Type);

    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly ChallengeModule _ChallengeModule = null!;
    [Dependency] private readonly Dictionary<string, ItemDef> _Items = null!;

    /// <summary>
    /// Keyed by type and not by challenge id: a second handler of the same type would send every
    /// signal twice.
    /// </summary>
    private readonly Dictionary<ChallengeType, ChallengeHandler> _ChallengeHandlers = [];
    private readonly Queue<ChallengeEvent> _ChallengeEventQueue = [];
    private Dictionary<string, ChallengeDef> _ChallengesDefs = [];

    // Each event is a command, and each command is saved to disk. During a fight that would cost frames, so the events wait.
    private bool _isFighting;

    /// <summary>All stored challenges, completed ones included.</summary>
    public List<ChallengeState> Challenges => _ChallengeModule.CurrentChallengesCopy;

    public void Load()
    {
        // Must come before the loop, because TryAddChallengeHandler skips challenges it can't find
        // here.
        _ChallengesDefs = ChallengeModule.GetChallengesDefs(_Container);
        foreach (var challenge in Challenges)
            TryAddChallengeHandler(challenge.Id);

        _ChallengeModule.ChallengeStarted.Subscribe(OnChallengeStarted);
        _ChallengeModule.ChallengeCanceled.Subscribe(OnChallengeCanceled);
        _ChallengeModule.ChallengeProgressUpdated.Subscribe(OnChallengeUpdated);
        _SignalBus.SubscribeToFights(isFighting => _isFighting = isFighting, this);
        _EngineEventProvider.OnUpdate += OnUpdate;
        // Quitting sends the queue even in the middle of a fight, since waiting events exist only
        // in memory.
        _EngineEventProvider.OnAppQuit += SendQueuedEvents;
    }

    public ChallengeDef GetChallengeDef(string id) => _ChallengesDefs[id];

    /// <summary>
    /// Throws when the challenge is not stored, so one missing id also makes GetChallengeStates
    /// fail.
    /// </summary>
    public ChallengeState GetChallengeState(string id) => Challenges.First(challenge => challenge.Id == id);

    public List<ChallengeState> GetChallengeStates(IEnumerable<BattlePassChallengeState> bpChallenges) =>
        [.. bpChallenges.Select(challenge => GetChallengeState(challenge.Id))];

    public void ForceCompleteChallenge(string id) => SharedLogicCommand.ChallengeModule.ForceCompleteChallenge(id);

    public void SendProgressEvent(ChallengeEvent challengeEvent) => _ChallengeEventQueue.Enqueue(challengeEvent);

    /// <summary>
    /// The amount gets no-break spaces so that a line break can't split a number such as 10 000.
    /// </summary>
    public string GetChallengeDescription(ChallengeDef def) => _Localization.GetFormat(
        LocalizationKeys.GetChallengeDescription(def.DescriptionLocalizationId),
        def.CollectAmount.ToSpacedString().Replace(' ', '\u00a0'),
        GetLocalizedParameter(def.ParameterType, def.ParameterValue) ?? "");

    /// <summary>
    /// Types without a case of their own show whole numbers with spacing and other text unchanged.
    /// An item id must be defined, or the lookup throws.
    /// </summary>
    public string? GetLocalizedParameter(ChallengeParameterType type, string? value) => value == null ? null : type switch
    {
        ChallengeParameterType.WeaponType => _Localization.Get($"WeaponTypes/{value}"),
        ChallengeParameterType.ItemType => _Localization.Get(LocalizationKeys.GetItemTypeNameKey(value)),
        ChallengeParameterType.ItemId => _Localization.Get(LocalizationKeys.GetItemNameKey(_Items[value])),
        _ => int.TryParse(value, CultureInfo.InvariantCulture, out int number) ? number.ToSpacedString() : value,
    };

    private void OnUpdate()
    {
        if (!_isFighting)
            SendQueuedEvents();
    }

    private void SendQueuedEvents()
    {
        // Also sends events that are queued while a command runs, in the order they arrived.
        while (_ChallengeEventQueue.TryDequeue(out var challengeEvent))
            SharedLogicCommand.ChallengeModule.AddProgress(challengeEvent);
    }

    private void OnChallengeStarted(string id)
    {
        TryAddChallengeHandler(id);
        _SignalBus.FireSignal(new ChallengeStartedSignal(id));
    }

    private void OnChallengeCanceled(string id)
    {
        TryRemoveChallengeHandler(id);
        _SignalBus.FireSignal(new ChallengeCanceledSignal(id));
    }

    private void OnChallengeUpdated(ChallengeState state)
    {
        // Listeners hear of the completion while the handler still exists; it is removed
        // afterwards.
        _SignalBus.FireSignal(new ChallengeUpdatedSignal(state.Id, state.Progress, state.Completed));
        if (state.Completed)
            TryRemoveChallengeHandler(state.Id);
    }

    private void TryAddChallengeHandler(string id)
    {
        if (!_ChallengesDefs.TryGetValue(id, out var def))
        {
            EngineLog.Warning($"The challenge {id} has no definition and is skipped.");
            return;
        }

        if (!_HandlersTypes.TryGetValue(def.ChallengeType, out var type))
        {
            EngineLog.Warning($"handler for challenge type {def.ChallengeType} not implemented");
            return;
        }

        if (_ChallengeHandlers.ContainsKey(def.ChallengeType))
            return;

        // The arguments are matched by position, so a handler needs a public constructor that
        // takes the sender and the definition. BuildUp has to run before Setup, which already uses
        // the injected SignalBus.
        var handler = (ChallengeHandler)Activator.CreateInstance(type, this, def)!;
        _Container.BuildUp(type, handler);
        handler.Setup();
        _ChallengeHandlers.Add(def.ChallengeType, handler);
    }

    private void TryRemoveChallengeHandler(string id)
    {
        // With two open challenges of one type, completing the first keeps the handler and
        // completing the second disposes it. An id without a definition removes nothing.
        if (TypeOf(id) is not { } type || Challenges.Exists(challenge => !challenge.Completed && TypeOf(challenge.Id) == type))
            return;

        if (_ChallengeHandlers.Remove(type, out var handler))
            handler.Dispose();
    }

    private ChallengeType? TypeOf(string id) => _ChallengesDefs.GetValueOrDefault(id)?.ChallengeType;
}
