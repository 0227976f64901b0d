/*
 * Collects the ids of completed tutorials from the signal bus in one list and compares it with the
 * expected order, for a new player and for profiles whose saved tutorial state has been emptied.
 * StartWatching has to run before the tutorials are played, since a completion before the
 * subscription is not recorded. ReadControlsPages is the shared step that takes the player from
 * the menu into a battle.
 */
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.Tests.Tutorials;

/// <summary>Which tutorials a player meets, one after the other.</summary>
public sealed class TutorialOrderTests : IDisposable
{
    private const string FirstBattle = TutorialService.HardTutorialId, Menu = TutorialService.MenuTutorialId;
    private const string Controls = TutorialService.SoftTutorialId, Pass = TutorialService.BattlePassTutorialId;

    private readonly RunningGame _game = new();
    private readonly List<string> _finished = [];

    /// <summary>
    /// Each row holds the battles played, the player's level and the tutorials still expected, in
    /// order. The first battle is not asked for again even after a single battle, and 30 battles at
    /// level 10 leave nothing to teach.
    /// </summary>
    public static TheoryData<int, int, string[]> OldProfiles => new()
    {
        { 1, 2, [Menu, Controls, Pass] },
        { 3, 2, [Pass] },
        { 30, 10, [] },
    };

    private TutorialService Tutorials => _game.Get<TutorialService>();

    public void Dispose()
    {
        // The game goes first, so that errors logged while it shuts down are caught as well.
        _game.Dispose();
        Assert.Empty(_game.Log.TakeErrors());
    }

    [Fact]
    public void A_new_player_is_led_from_the_first_battle_to_one_with_an_ability()
    {
        _game.Launch = new LaunchOptions();
        StartWatching();
        new BattleTutorialPlayer(_game.RunTo(SceneType.Tutorial1)) { SkipsCutscenes = true }.PlayFirstBattle();
        _game.PlayMenuTutorial();

        var battle = ReadControlsPages();
        new Newcomer(battle, seed: 1).PlayToEnd();
        _game.RunToEndButtons();
        Assert.Empty(_game.World.FindAll<X2ButtonWidget>());
        new UiDriver(_game.World).Click(_game.Get<ILocalization>().Get("Game/UI/End/ToHangar"));
        _game.RunTo(SceneType.Menu);
        if (!Tutorials.MenuTutorialRunning)   // a poor battle falls short of level 2
            _game.ReachLevel(2).Scenes.LoadScene(SceneType.Menu);
        _game.RunTo(SceneType.Menu).PlayMenuTutorial().RunTo(SceneType.LumberMill, 60);

        Assert.Equal([FirstBattle, Menu, Controls, Pass], _finished);
        Assert.Contains(new RunningBattle(_game).Own.Vehicles, vehicle => vehicle.Abilities.Any());
    }

    [Theory, MemberData(nameof(OldProfiles))]
    public void A_profile_older_than_the_tutorials_gets_those_that_fit_its_progress(int battles, int level, string[] expected)
    {
        _game.Start().RunTo(SceneType.Menu).ReachLevel(level);
        // Written after the level has been reached, so that whatever the run so far has recorded
        // about tutorials is wiped while the level stays.
        _game.Get<TutorialModule>().SerializedState = RecordSerializer.Serialize(new TutorialModuleState());
        var statistics = new BattleStatisticsModuleState { BattlesCount = battles };
        _game.Get<BattleStatisticsModule>().SerializedState = RecordSerializer.Serialize(statistics);
        SharedLogicCommand.TutorialModule.CompleteCurrentTutorial();   // does nothing but save

        StartWatching();
        _game.RunTo(SceneType.Menu).PlayMenuTutorial();
        // Only a profile that still has the controls pages before it enters a battle; the second
        // visit to the menu then lets the battle pass tutorial finish.
        if (Tutorials.TutorialPending(Controls))
        {
            ReadControlsPages().Leave();
            _game.PlayMenuTutorial();
        }

        Assert.Equal(expected, _finished);
        Assert.False(Tutorials.TutorialPendingOrRunning);
    }

    private void StartWatching()
    {
        // Set before Start; the subscription follows at once, ahead of any run to a scene.
        _game.IsNewPlayer = true;
        _game.Start().Get<SignalBus>().Subscribe<TutorialCompleteSignal>(signal => _finished.Add(signal.Id), this);
    }

    private RunningBattle ReadControlsPages()
    {
        var battle = new RunningBattle(_game.RunTo(SceneType.LumberMill, 60));
        _game.RunFor(2);
        new BattleTutorialPlayer(_game).TurnControlsPages();
        return battle;
    }
}
