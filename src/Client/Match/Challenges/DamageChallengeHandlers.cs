using Brakmoor.Client.Battle;
using Brakmoor.Client.Features;
using Gameplay.Abilities;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Match;

/// <summary>Adds up damage during a battle and reports it at the end, unless the player left.</summary>
public abstract class DamageChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def) : ChallengeHandler(sender, def)
{
    private float _damage;

    public override void Setup()
    {
        // A battle that was left may end without a finish signal.
        SignalBus.Subscribe<GameStartedSignal>(_ => _damage = 0, this);
        SignalBus.Subscribe<BattleFinishedSignal>(OnBattleFinished, this);
    }

    protected void Add(float damage) => _damage += damage;

    private void OnBattleFinished(BattleFinishedSignal signal)
    {
        if (!signal.FledBattle && _damage > 0)
            Send((int)MathF.Round(_damage));
        _damage = 0;
    }
}

/// <summary>Counts the damage that the player deals.</summary>
[ChallengeHandler(ChallengeType.DealDamage)]
public sealed class DealDamageChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def) : DamageChallengeHandler(sender, def)
{
    public override void Setup()
    {
        base.Setup();
        SignalBus.Subscribe<LocalPlayerDealtDamageSignal>(signal => Add(signal.Damage), this);
    }
}

/// <summary>Counts the damage that the player's shield absorbs.</summary>
[ChallengeHandler(ChallengeType.ReceiveShieldDamage)]
public sealed class ReceiveShieldDamageChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : DamageChallengeHandler(sender, def)
{
    public override void Setup()
    {
        base.Setup();
        SignalBus.Subscribe<HealthRawChangedSignal>(OnHealthChanged, this);
    }

    private void OnHealthChanged(HealthRawChangedSignal signal)
    {
        if (signal.Target is ShieldAbilityView shield && Container.Require<GameQueryService>().IsLocalPlayer(shield.OwnerUserId))
            Add(signal.Damage.Amount);
    }
}
