using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Receives the events of challenge handlers.</summary>
public interface IChallengeProgressEventSender
{
    void SendProgressEvent(ChallengeEvent challengeEvent);
}

/// <summary>Registers a handler class for a challenge type.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ChallengeHandlerAttribute(ChallengeType challengeType) : Attribute
{
    public ChallengeType ChallengeType => challengeType;
}

/// <summary>
/// Turns signals into events for all challenges of one type. It sends every parameter it knows; the rules do the filtering.
/// </summary>
public abstract class ChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def) : IDisposable
{
    [Dependency] protected readonly SignalBus SignalBus = null!;
    [Dependency] protected readonly Container Container = null!;
    [Dependency] protected readonly Dictionary<string, ItemDef> _ItemDefs = null!;
    [Dependency] protected readonly Dictionary<string, WeaponDef> _WeaponDefs = null!;
    [Dependency] protected readonly IStatsService _StatsService = null!;

    public IChallengeProgressEventSender EventSender => sender;

    /// <summary>The challenge that caused the handler to be created. Only its type is used.</summary>
    public ChallengeDef Def => def;

    public abstract void Setup();

    public virtual void Dispose() => SignalBus.UnSubscribeFromAll(this);

    protected static ChallengeParameter ItemTypeParameter(ItemType type) => new(ChallengeParameterType.ItemType, $"{type}");

    protected static ChallengeParameter ItemIdParameter(string itemId) => new(ChallengeParameterType.ItemId, itemId);

    protected ChallengeParameter WeaponTypeParameter(string weaponId)
    {
        var weapon = new StatsDescriptor(weaponId, ItemType.Weapon, _WeaponDefs[weaponId].StartTier, UpgradeLevel: 1);
        return new(ChallengeParameterType.WeaponType, _StatsService.CreateStatsController(weapon).GetStatValue<string>(StatId.WeaponType));
    }

    protected void Send(int amount, params IEnumerable<ChallengeParameter> parameters) => sender.SendProgressEvent(new ChallengeEvent
    {
        ChallengeType = def.ChallengeType,
        Amount = amount,
        Parameters = parameters.ToDictionary(parameter => parameter.Type, parameter => parameter.Value),
    });

    protected readonly record struct ChallengeParameter(ChallengeParameterType Type, string Value);
}

/// <summary>A handler that sends an event for each signal of one type that meets its conditions.</summary>
public abstract class EventOnSignalChallengeHandler<T>(IChallengeProgressEventSender sender, ChallengeDef def)
    : ChallengeHandler(sender, def)
{
    public override void Setup() => SignalBus.Subscribe<T>(OnSignal, this);

    protected virtual bool CheckConditions(T signal) => true;

    protected virtual void SendEvent(T signal) => Send(1);

    private void OnSignal(T signal)
    {
        if (CheckConditions(signal))
            SendEvent(signal);
    }
}
