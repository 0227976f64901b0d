using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Match;
using Brakmoor.Client.Signals;
using Common.Core.Features.Stats;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.SignalBus;
using QV.Gameplay.Vehicle;
using Signals.Gameplay;

namespace Brakmoor.Testing;

/// <summary>One battle of a running game, entered as a player enters it. The room's clock follows the stepped frames too.</summary>
public sealed class RunningBattle
{
    /// <summary>The battle's own limit, and the choice of vehicles before it.</summary>
    public const float LongestBattle = 630;

    /// <summary>Follows the battle whose map the game has just loaded.</summary>
    public RunningBattle(RunningGame game)
    {
        Game = game;
        Match = game.Get<MatchData>();
        State = game.Get<StateService>();
    }

    public RunningGame Game { get; }

    public MatchData Match { get; }

    /// <summary>Keeps its last state after the battle is left.</summary>
    public StateService State { get; }

    public IReadOnlyList<VehicleController> Vehicles => Game.Get<VehicleSpawnService>().VehicleControllers;

    /// <summary>The player's current vehicle.</summary>
    public VehicleController? OwnVehicle => Game.Get<VehicleSpawnService>().GetCurrentPlayerVehicle(Own.UserId);

    public VehicleController[] Enemies => [.. Vehicles.Where(vehicle => TeamOf(vehicle) != Own.TeamIndex)];

    public PlayerData Own => Game.Get<GameQueryService>().IdConverter.GetPlayer(Game.Get<GameQueryService>().LocalPlayerId);

    private SignalBus Bus => Game.Get<SignalBus>();

    /// <summary>Runs from the hangar, or from the end of a battle, until the map is loaded and vehicles are being chosen.</summary>
    public static RunningBattle Enter(RunningGame game, BattlePlan? plan = null)
    {
        plan ??= new BattlePlan();
        if (plan.Seed is { } seed)
            game.World.Random.Seed(seed);

        game.PlayOn(plan.Map).ChangeNextMatch(match => plan.ApplyTo(match, game.Get<IStatsService>()));
        game.Get<SignalBus>().FireSignal(new TryStartBattleSignal());
        game.RunTo(plan.Map);
        return new RunningBattle(game);
    }

    /// <summary>Takes the player's first vehicle, and runs until the countdown is over.</summary>
    public RunningBattle RunToStart()
    {
        ChooseFirstVehicle();
        Game.RunUntil(() => State.GameStarted);
        return this;
    }

    public void ChooseFirstVehicle()
    {
        if (!Own.IsBot && OwnVehicle == null)
            Bus.FireSignal(new VehicleSelectedSignal(Own.Vehicles[0].VehicleId));
    }

    public RunningBattle RunToEnd()
    {
        Game.RunUntil(() => State.GameEnded, LongestBattle);
        return this;
    }

    /// <summary>Makes the room destroy a vehicle; the client counts it as a hit by the killer.</summary>
    public void Destroy(VehicleController victim, VehicleController killer)
    {
        var damage = new DamageDescriptor(victim.MaxHealth, IsCritical: false);
        Bus.FireSignal(new ApplyDamageRawSignal(killer.Id, victim, damage, WeaponId: null));
        Game.Get<HealthService>().DealDamage(victim, killer.Id, victim.MaxHealth);
    }

    /// <summary>Collects the battle's rewards, whether it has ended or not, and returns to the hangar.</summary>
    public void Leave()
    {
        Game.Get<BattleRewardService>().Flee();
        Game.RunTo(SceneType.Menu);
    }

    private byte TeamOf(VehicleController vehicle) => Game.Get<GameQueryService>().GetPlayerTeam(vehicle.OwnerId ?? "");
}
