/*
 * Follows changes of scene in a whole game: what happens to a second request, how long the loading
 * screen covers the new scene, and how the player gets out of a failure. The game starts out in
 * the menu, so a further menu is the second one in the load count. Failures are taken from the log
 * by the tests that cause them.
 */
using Brakmoor.Client.App;

namespace Brakmoor.Client.Tests.App;

public sealed class SceneChangeTests : WholeGameTest
{
    /// <summary>
    /// No such scene is defined, so a change to it that is carried out is bound to fail.
    /// </summary>
    private const SceneType Unknown = (SceneType)99;

    [Fact]
    public void A_second_request_is_dropped_and_only_the_first_menu_is_announced()
    {
        int announcements = 0;
        Game.Get<SignalBus>().Subscribe<MenuFirstTimeLoadedSignal>(_ => announcements++, this);

        Game.Scenes.LoadScene(SceneType.Menu);
        // Comes while the first request is still under way. Were it kept, it would fail and not
        // lead to the menu.
        Game.Scenes.LoadScene(Unknown);
        Game.RunTo(SceneType.Menu);

        Assert.Equal((2, 0), (Game.Scenes.SceneLoadsCountDict[SceneType.Menu], announcements));
    }

    [Fact]
    public void The_loading_screen_hides_the_first_frames_of_a_scene_before_it_fades()
    {
        Game.Scenes.LoadScene(SceneType.Menu);
        Game.RunUntil(() => !Game.Scenes.NextSceneLoading);
        var screen = Game.World.Find<LoadingScreen>()!.SceneObject.Require<CanvasGroup>();

        Game.Step(2);
        // The scene is ready by now, but the screen must stay opaque for its first frames and be
        // gone 0.6 seconds later.
        Assert.Equal(1, screen.Alpha);

        Game.RunFor(.6f);
        Assert.Null(Game.World.Find<LoadingScreen>());
    }

    [Fact]
    public void Menu_after_menu_leaves_no_object_behind()
    {
        int ObjectsAfterReload()
        {
            Game.Scenes.LoadScene(SceneType.Menu);
            // The extra second lets the loading screen fade away, so that its objects are not
            // counted.
            Game.RunTo(SceneType.Menu).RunFor(1);
            return Game.World.Roots.Sum(root => root.Tree().Count());
        }

        // The baseline is itself a reload, so that all three counts are taken after the same
        // steps.
        int first = ObjectsAfterReload();

        Assert.Equal([first, first], [ObjectsAfterReload(), ObjectsAfterReload()]);
    }

    [Theory]
    [InlineData(SceneType.Loading)]
    [InlineData(Unknown)]
    public void A_change_that_fails_tells_the_player_and_leads_to_the_menu(SceneType scene)
    {
        Game.Scenes.LoadScene(scene);
        Game.Step();

        Assert.StartsWith($"scene {scene} load failed", Assert.Single(Game.Log.TakeErrors()));
        Player.Click("Loading/ToHangar");
        Game.RunTo(SceneType.Menu);
        Assert.Equal(2, Game.Scenes.SceneLoadsCountDict[SceneType.Menu]);
    }

    [Fact]
    public void A_menu_that_fails_at_its_last_step_can_be_tried_again()
    {
        // Starts the game anew so that the listener is in place before the menu reaches its last
        // step.
        var bus = Game.Start().Get<SignalBus>();
        bus.Subscribe<MenuFirstTimeLoadedSignal>(_ => throw new InvalidOperationException("It broke."), this);
        Game.RunUntil(() => Game.World.Find<FailurePanel>() != null);
        Assert.Contains(nameof(MenuFirstTimeInitializationTask), Assert.Single(Game.Log.TakeErrors()));

        // The listener would throw again on the second try, so it has to go before the button is
        // clicked.
        bus.UnSubscribeFromAll(this);
        Player.Click("Loading/TryAgain");

        Game.RunTo(SceneType.Menu);
    }

    [Fact]
    public void A_listener_that_throws_does_not_keep_the_loading_screen_up()
    {
        Game.Get<SignalBus>().Subscribe<SceneLoadEndSignal>(_ => throw new InvalidOperationException("It broke."), this);

        Game.Scenes.LoadScene(SceneType.Menu);
        Game.RunTo(SceneType.Menu);

        // The exception is logged and goes no further, so the change of scene still completes.
        Assert.Equal(["It broke."], Game.Log.TakeErrors());
    }
}
