/*
 * Takes a new player through the first battle, the menu tutorial and the controls pages, each step
 * starting in the scene to which the one before it leads, then checks that the controls tutorial
 * is recorded as completed and that no errors were logged.
 */
using Brakmoor.Client.Tutorials;

namespace Brakmoor.Client.Tests.Tutorials;

public sealed class NewPlayerTests
{
    [Fact]
    public void Through_the_services_the_first_battle_leads_to_the_menu_tutorial_and_that_to_the_controls_pages()
    {
        using var game = new RunningGame { IsNewPlayer = true, Launch = new LaunchOptions() }.Start().RunTo(SceneType.Tutorial1);
        var player = new BattleTutorialPlayer(game) { SkipsCutscenes = true };

        player.PlayFirstBattle();
        game.PlayMenuTutorial();
        var battle = new RunningBattle(game.RunTo(SceneType.LumberMill));
        player.TurnControlsPages();
        Assert.Equal("vehicle_cobra", battle.Own.Vehicles.Single(vehicle => vehicle.VehicleId == battle.OwnVehicle?.Id).ChassisId);

        battle.Leave();
        Assert.True(game.Get<TutorialService>().TutorialCompleted(TutorialService.SoftTutorialId));
        Assert.Empty(game.Log.TakeErrors());
    }
}
