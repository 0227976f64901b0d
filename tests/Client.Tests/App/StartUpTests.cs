using Brakmoor.Client.App;
using Brakmoor.Client.Features;
using MorvelLib.SharedLogicBase;

namespace Brakmoor.Client.Tests.App;

public sealed class StartUpTests : IDisposable
{
    private readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_first_start_reaches_the_hangar_without_an_error_and_its_bar_only_grows()
    {
        var screen = _game.Start().World.Find<LoadingScreen>()!;
        List<float> shown = [];

        _game.RunUntil(() =>
        {
            shown.Add(screen.Progress);
            return screen.IsLeaving;
        });
        _game.RunTo(SceneType.Menu).Close();

        Assert.Equal(shown.Order(), shown);
        Assert.True(shown.Distinct().Count() > 3);
        Assert.Empty(_game.Log.TakeErrors());
    }

    [Fact]
    public void A_failure_at_any_place_of_the_start_shows_an_error_with_a_way_out()
    {
        int places = InitializationParameters.BaseTasks.Count + InitializationParameters.BackendWithServices.Count;
        for (int place = 0; place <= places; place++)
        {
            _game.Start(new FailingAt(place)).RunUntil(() => _game.World.Find<FailurePanel>() != null);
            new UiDriver(_game.World).Click(LoadingText.TryAgain.In(_game.World.Screen.Language));

            Assert.True(_game.World.Application.WantsToRestart, $"place {place}");
            _game.Close();
            Assert.StartsWith("initialization task failed task: FailingTask", Assert.Single(_game.Log.TakeErrors()));
        }
    }

    [Fact]
    public void Only_the_first_initializer_that_is_not_disabled_starts_the_game()
    {
        var (disabled, first, second) = (new MenuInitializer { Disabled = true }, new MenuInitializer(), new ApplicationInitializer());
        _game.Start(disabled).World.Add(first);
        _game.World.Add(second);

        _game.RunUntil(() => first.Complete);

        Assert.False(disabled.Complete || second.Complete);
        Assert.Equal(SceneType.Menu, _game.Scenes.ActiveSceneType);
    }

    [Theory]
    [InlineData(SceneType.LumberMill), InlineData(SceneType.GhostTown), InlineData(SceneType.Tutorial1)]
    public void A_start_right_in_a_map_reaches_its_battle_and_can_leave_it_for_the_menu(SceneType map)
    {
        InitializerBase initializer = map == SceneType.Tutorial1 ? new TutorialInitializer() : new GameInitializer();

        _game.Start(initializer, map).RunUntil(() => initializer.Complete).RunTo(map);
        _game.RunUntil(() => _game.World.Find<VehicleController>() != null);
        _game.Scenes.LoadScene(SceneType.Menu);
        _game.RunTo(SceneType.Menu);

        Assert.Empty(_game.Log.TakeErrors());
    }

    [Fact]
    public void A_listener_that_throws_ends_the_wait_for_it_with_an_explanation()
    {
        ListenBadlyTo<SocialLoginFinishedSignal>();
        ListenBadlyTo<UIManagerChangedSignal>();

        void ListenBadlyTo<T>()
        {
            _game.Start().RunUntil(() => _game.Container.IsRegistred<SignalBus>());
            _game.Get<SignalBus>().Subscribe<T>(_ => throw new InvalidOperationException("A bad listener."), this);
            _game.RunUntil(() => _game.World.Find<FailurePanel>() != null);
            Assert.Contains("A bad listener.", Assert.Single(_game.Log.TakeErrors()));
        }
    }

    [Theory]
    [InlineData("settings.data", "no record", true)]
    [InlineData("settings.data", "", true)]
    [InlineData("preferences.json", "{ \"CurrentLoc", true)]
    [InlineData("preferences.json", """{ "SceneLoadingSavedData": "{\"LoadedScenes\":[3," }""", false)]
    public void A_damaged_file_or_preference_is_reported_and_the_game_starts(string file, string damage, bool isSetAside)
    {
        string path = Path.Combine(_game.DataFolder, file);
        File.WriteAllText(path, damage);

        _game.Start().RunTo(SceneType.Menu);

        Assert.Single(_game.Log.TakeErrors());
        Assert.Equal(isSetAside, File.Exists(path + ".damaged"));
    }

    [Fact]
    public void Closing_the_window_keeps_the_player_and_a_setting_that_was_just_changed()
    {
        _game.Start().RunTo(SceneType.Menu);
        var player = _game.Get<ISharedLogic>().PlayerId;
        _game.Get<SettingsService>().Settings.GraphicsLevel.SetValue(0);

        _game.Start().RunTo(SceneType.Menu);

        Assert.Equal(player, _game.Get<ISharedLogic>().PlayerId);
        Assert.Same(Engine.Rendering.Quality.Low, _game.World.Stage.Quality);
    }

    private sealed class FailingAt(int place) : ApplicationInitializer
    {
        protected override List<Task> StartUpTasks =>
            [.. base.StartUpTasks.Take(place), new FailingTask(), .. base.StartUpTasks.Skip(place)];
    }
}
