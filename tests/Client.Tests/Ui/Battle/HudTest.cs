/*
 * Each test starts half a second into a battle with a fixed seed, and the properties read the game
 * afresh on every access, so they follow what the test changes.
 */
using Brakmoor.Client.Ui.Battle;

namespace Brakmoor.Client.Tests.Ui.Battle;

/// <summary>A test in a new player's first battle, just after its start.</summary>
public abstract class HudTest : WholeGameTest
{
    protected HudTest()
    {
        Battle = RunningBattle.Enter(Game, new BattlePlan { Seed = 1 }).RunToStart();
        Game.RunFor(.5f);
    }

    protected RunningBattle Battle { get; }

    protected VehicleController Own => Battle.OwnVehicle ?? throw new InvalidOperationException("The player has no vehicle.");

    protected GameHUD Hud => Game.Get<GameHUD>();

    protected InputFeed Hands => Game.World.Input.Feed;

    /// <summary>
    /// Filtered anew on each read, so length and indices shift as vehicles leave the battle.
    /// </summary>
    protected VehicleController[] Enemies => [.. Battle.Vehicles.Where(vehicle => vehicle.TeamIndex != Own.TeamIndex)];

    protected List<T> Shown<T>() where T : class => Hud.SceneObject.AllBelow<T>();

    protected static string[] WordsOn(Element part) => [.. part.SceneObject.AllBelow<Text>().Select(text => text.Value)];
}
