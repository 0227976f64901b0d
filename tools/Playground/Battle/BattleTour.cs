/*
 * Lets a simulated newcomer play a battle while a callback watches the score, the aim and the
 * capture points. What it notices becomes a named picture with a due time, and a later look takes
 * the picture once the game's clock has reached that time. The opening and closing pictures are
 * taken directly. File names begin with the battle clock's time, so they sort in the order of
 * events.
 */
using System.Globalization;
using Brakmoor.Client.Battle;
using Brakmoor.Testing;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Playground;

/// <summary>Follows a simulated beginner through their first battle, and takes a screenshot whenever something happens.</summary>
internal sealed class BattleTour(RunningGame game, string folder, int seed)
{
    /// <summary>Seconds between two pictures of one kind.</summary>
    private const float Pause = 4;

    /// <summary>Metres up to which a target makes a picture.</summary>
    private const float Near = 28;

    private readonly RunningBattle _battle = RunningBattle.Enter(game, new BattlePlan { Seed = seed });
    /// <summary>
    /// Both are keyed by the picture's name: _due holds the time at which to take it, _taken the
    /// time at which it was last taken.
    /// </summary>
    private readonly Dictionary<string, double> _due = [], _taken = [];
    private (int Kills, int Captures, float Damage) _score;

    private double Now => game.World.Clock.Now;

    [ConsoleRun("battle-tour", "FOLDER WIDTH HEIGHT LANGUAGE SEED")]
    private static int Run(string[] words)
    {
        if (words is not [var folder, var width, var height, var language, var seed])
            return ConsoleRun.WrongArguments;

        using var game = TourGame.StartAtHighQuality(width, height, language);
        new BattleTour(game, Directory.CreateDirectory(folder).FullName, int.Parse(seed, CultureInfo.InvariantCulture)).Play();
        return game.ReportErrors();
    }

    private void Play()
    {
        game.RunFor(2);
        Take("choice");
        // Only planned here: LookOn takes it during play.
        Plan("countdown", after: 3);
        new Newcomer(_battle, seed).PlayToEnd(LookOn);
        game.RunFor(0.6f);
        Take("last");
        game.RunFor(7);
        Take("end");
    }

    private void LookOn()
    {
        var counter = game.Get<PlayerScoreService>().GetLocalPlayerCounter();
        var former = _score;
        // Replaces the stored score before the comparisons, so that one kill, capture or hit is
        // noticed in one look only.
        _score = (counter.KillCount, counter.CapturesParticipated, counter.DamageDealt);
        if (_score.Kills > former.Kills)
        {
            Plan("kill", after: 0.3f);
            Plan("wreck", after: 0.9f);
        }
        if (_score.Captures > former.Captures)
            Plan("captured", after: 0.6f);
        // Damage since the last look makes a near, visible target a "hit" instead of "aiming".
        // Driving fast counts only until the first damage is dealt.
        if (_battle.OwnVehicle?.FocusController is { AimIsValid: true, FocusedTargetVisible: true, FocusedTargetDistance: < Near })
            Plan(_score.Damage > former.Damage ? "hit" : "aiming", after: 0);
        else if (_battle.OwnVehicle is { NormalizedSpeed: > 0.8f } && _score.Damage == 0)
            Plan("driving", after: 0);
        if (IsCapturing())
            Plan("capturing", after: 0);

        // Takes one picture a look at most; others that are due wait for the next.
        if (_due.FirstOrDefault(picture => picture.Value <= Now).Key is { } name)
            Take(name);
    }

    private bool IsCapturing()
    {
        var points = game.Get<CheckpointsService>();
        // Only the second half of a capture counts, and a finished one, at exactly 1, does not.
        return points.CheckpointsSettings.Any(
            id => points.GetCheckpointInfo(id) is { LocalPlayerInside: true, CaptureProgressNormalized: > 0.5f and < 1 });
    }

    private void Plan(string name, float after)
    {
        // The pause counts from the last picture taken. TryAdd keeps the earlier time if the name
        // is already planned, so a repeated event cannot push its picture back.
        if (!_taken.TryGetValue(name, out double last) || Now - last > Pause)
            _due.TryAdd(name, Now + after);
    }

    private void Take(string name)
    {
        _due.Remove(name);
        _taken[name] = Now;
        game.TakePicture(System.IO.Path.Combine(folder, $"{Now:000.0}-{name}.png"));
    }
}
