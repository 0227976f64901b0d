/*
 * Plays a fixed sequence of scenes for each chosen weapon and saves pictures named after weapon,
 * scene and frame. One game serves all the weapons; each gets its own `Duel`, which `Play` leaves
 * at the end. Every scene begins with `FaceOff`, which sets the distance, and input that a scene
 * holds down must be released before the next.
 */
using Brakmoor.Client.Core;
using Brakmoor.Testing;

namespace Brakmoor.Playground.Weapons;

/// <summary>Takes pictures of a weapon from the player's seat in a real battle: firing, reloading, missing, and being shot at.</summary>
internal sealed class WeaponTour(RunningGame game, string folder, WeaponSample sample)
{
    /// <summary>Metres; farther than shotguns, flames and beams reach.</summary>
    private const float Far = 88;

    private readonly Duel _duel = new(game, sample.Weapon);

    private InputFeed Feed => game.World.Input.Feed;

    [ConsoleRun("weapon-tour", "FOLDER [WEAPON …]")]
    private static int Run(string[] words)
    {
        if (words is not [var folder, .. var wanted])
            return ConsoleRun.WrongArguments;

        using var game = TourGame.StartAtHighQuality("1280", "720", "en");
        // Without names all samples are played; a name that matches no sample is passed over.
        foreach (var sample in WeaponSample.OfEachKind.Where(sample => wanted is [] || wanted.Contains(sample.Weapon)))
            new WeaponTour(game, Directory.CreateDirectory(folder).FullName, sample).Play();
        return game.ReportErrors();
    }

    private void Play()
    {
        _duel.FaceOff(sample.Distance);
        Feed.Press(Key.MouseLeft);
        TakeSeries("fire");
        // The button is still held from the series, so the weapon goes on firing until it has to
        // reload.
        game.RunUntil(() => _duel.OwnWeapon.IsReloading.Value).RunFor(0.7f);
        Take("reload");
        Feed.Release(Key.MouseLeft);

        _duel.FaceOff(sample.Distance);
        _duel.Enemy.WeaponsController!.SetAllWeaponsShooting(true);
        TakeSeries("suffer");
        _duel.Enemy.WeaponsController.SetAllWeaponsShooting(false);

        _duel.FaceOff(Far);
        Feed.Press(Key.MouseLeft);
        // The second moment of the sample serves as the flight time, 5 steps for weapon_kain.
        game.Step(sample.Moments[1]);
        Take("far");
        Feed.Release(Key.MouseLeft);

        _duel.FaceOff(Far);
        Feed.Press(Key.W);
        game.RunFor(1.8f);
        Feed.MoveMouseBy(new Vector2(60, 0));
        game.RunFor(0.2f);
        Feed.Press(Key.MouseLeft);
        game.Step(sample.Moments[2]);
        Take("driving");
        Feed.Release(Key.W);
        Feed.Release(Key.MouseLeft);

        _duel.FaceOff(sample.Distance).Battle.Destroy(_duel.Enemy, killer: _duel.Own);
        game.RunUntil(() => !_duel.Enemy.IsAlive()).RunFor(0.25f);
        Take("kill");
        game.RunFor(1.5f);
        Take("wreck");
        _duel.Battle.Leave();
    }

    private void TakeSeries(string name)
    {
        // `Take` replaces `Step` in the frames with pictures, so the numbering counts on it to
        // advance the game by one frame.
        for (int frame = 1; frame <= sample.Moments[^1]; frame++)
        {
            if (sample.Moments.Contains(frame))
                Take($"{name}-{frame:000}");
            else
                game.Step();
        }
    }

    private void Take(string name) => game.TakePicture(System.IO.Path.Combine(folder, $"{sample.Weapon}-{name}.png"));
}
