using Brakmoor.Client.Tutorials;

namespace Brakmoor.Client.Tests.App;

public sealed class SceneServicesTests : PlayerTest
{
    private const string Nowhere = "Nowhere";

    /// <summary>A scene's services are named in a loading and in an unloading list; one that is missing in the second would stay.</summary>
    [Fact]
    public void Every_scene_unloads_the_services_that_it_has_loaded()
    {
        Game.World.Resources.AddTemplate(SceneList.Folder + Nowhere, () => new SceneObject());
        var before = RegisteredServices();

        // The camera is destroyed with its scene, and the next menu registers another one.
        before.Add(typeof(MenuCameraController));

        Game.Scenes.LoadScene(SceneType.Menu);
        Game.RunTo(SceneType.Menu);
        Assert.Empty(LeaveAndCompare());

        Game.Scenes.LoadScene(SceneType.Menu);
        RunningBattle.Enter(Game.RunTo(SceneType.Menu));
        Assert.Empty(LeaveAndCompare());

        Game.Get<TutorialService>().ForceHardTutorial = true;
        Game.Scenes.LoadScene(SceneType.Tutorial1);
        Game.RunTo(SceneType.Tutorial1);
        Assert.Empty(LeaveAndCompare());

        IEnumerable<Type> LeaveAndCompare()
        {
            // Unloads the current scene's services and loads no others.
            Game.Scenes.LoadScene((SceneType)99);
            Assert.Single(Game.Log.TakeErrors());

            // Destroys its objects.
            Game.World.Scenes.Load(Nowhere);
            var after = RegisteredServices();
            after.SymmetricExceptWith(before);
            return after;
        }
    }

    // The types that are not public hold what would otherwise be static state. They are created on first use, and stay.
    private HashSet<Type> RegisteredServices() => [.. Game.Container.RegisteredTypes.Where(type => type.IsVisible)];
}
