/*
 * Goes through steps 0 to 9 of the tutorial in order, each of them over once the game's analytics
 * report it. Until that report comes, GameProcess.Until repeats the step's action, if it has one,
 * so a turn that misses is corrected in the next round. Buttons stay down between rounds, so each
 * step that holds one is followed by LetGo.
 */
using Brakmoor.Client.Tutorials;
using SkiaSharp;

namespace Brakmoor.Playground.RealGame;

/// <summary>Watches the first battle's films and plays its lessons as their hints say.</summary>
internal sealed class FirstBattle(GameProcess game)
{
    private readonly Driver _driver = new(game.Screen);

    public void Play()
    {
        game.Until("the first battle has begun", () => HasFinished(0));
        WatchFilm(1);
        DriveIntoRing(2);
        DriveIntoRing(3);
        game.Until("the thieves' camp is found", () => HasFinished(4), () => _driver.LookAside(60));
        WatchFilm(5);
        game.Until("the barrel is in the crosshair", () => HasFinished(6), () => _driver.Face(IsArrow));
        game.Until("the barrel has blown up", () => HasFinished(7), () => _driver.Hold(Driver.Fire, isHeld: true));
        _driver.LetGo();
        WatchFilm(8);
        game.Until("the last enemy is destroyed", () => HasFinished(9), () => _driver.Hold(Driver.Fire, _driver.FaceEnemy()));
        _driver.LetGo();
    }

    private void WatchFilm(int step) => game.Until($"film {step} is over", () => HasFinished(step));

    private void DriveIntoRing(int step)
    {
        // Face runs first: with no ring in sight it turns the view and returns false, which
        // releases Forward until a ring shows up.
        game.Until($"ring {step - 1} is reached", () => HasFinished(step), () => _driver.Hold(Driver.Forward, _driver.Face(IsRing)));
        _driver.LetGo();
    }

    /// <summary>
    /// Step 4 matches a step name that begins with "04_".
    /// </summary>
    private bool HasFinished(int step) => game.Reports.Any(report => report.Name == "tutorial"
        && report["tutorial_type"] == TutorialService.HardTutorialId
        && report["step_name"].StartsWith($"{step:00}_", StringComparison.Ordinal));

    /// <summary>
    /// Red 150, green 220 and blue 230 pass, as blue leads red by 80 and green leads it by 70.
    /// White fails on its red alone.
    /// </summary>
    private static bool IsRing(SKColor colour) =>
        colour is { Red: < 160, Green: > 200, Blue: > 217 } && colour.Blue - colour.Red > 76 && colour.Green - colour.Red > 64;

    private static bool IsArrow(SKColor colour) => colour.Is(Hue.Gorse);
}
