/*
 * Drives one seeded battle through the input feed and takes pictures of the HUD at set moments.
 * Run starts the game, and constructing the tour enters the battle; Play then goes through
 * countdown, driving, capture and fight in that order. Shortcuts such as a teleport and direct
 * destruction bring about situations that would take long to play. Waiting is done in game time or
 * on conditions, and AimUntil turns the camera while it waits.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Testing;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Playground;

/// <summary>Plays a new player's first battle with keys and mouse, and takes pictures of what the HUD has to show.</summary>
internal sealed class HudTour(RunningGame game, string folder)
{
    /// <summary>Of the captured mouse.</summary>
    private const float PixelsPerDegree = 8;

    /// <summary>
    /// Entered as the tour is constructed, so the battle is already there when Play begins. The
    /// fixed seed is the same for each run.
    /// </summary>
    private readonly RunningBattle _battle = RunningBattle.Enter(game, new BattlePlan { Seed = 1 });

    private InputFeed Hands => game.World.Input.Feed;

    /// <summary>
    /// Looked up at each use; once the vehicle is lost, the tour stops with an exception instead of
    /// taking pictures of the wrong thing.
    /// </summary>
    private VehicleController Own => _battle.OwnVehicle ?? throw new InvalidOperationException("The player's vehicle is lost.");

    /// <param name="words">The folder for the pictures, then width, height and language: /tmp/tour 1280 720 de.</param>
    [ConsoleRun("hud-tour")]
    private static int Run(string[] words)
    {
        if (words is not [var folder, var width, var height, var language])
            return 1;

        using var game = TourGame.Start(width, height, language);
        // The folder is created before the first picture, and its full path no longer depends on
        // the working directory.
        new HudTour(game, Directory.CreateDirectory(folder).FullName).Play();

        // The number of errors is the exit code, so 0 means that none was logged.
        string[] errors = game.Log.TakeErrors();
        Array.ForEach(errors, Console.WriteLine);
        return errors.Length;
    }

    private void Play()
    {
        _battle.ChooseFirstVehicle();
        game.RunFor(1.5f);
        Picture("countdown");
        _battle.RunToStart();
        Hands.Press(Key.W);
        game.RunFor(2);
        Picture("driving");
        Hands.Release(Key.W);
        Capture();
        Fight();
    }

    private void Capture()
    {
        var points = game.Get<CheckpointsService>();
        // The position in the list serves as the id by which the service is asked below.
        var (id, point) = points.CheckPointsData.Index().MinBy(entry => DistanceTo(entry.Item.View.Transform.Position));
        // Set down 3 to the side of the nearest point's centre and 1.5 above it, so that the
        // vehicle drops to the ground rather than starting inside it.
        Own.Rigidbody.Teleport(point.View.Transform.Position + new Vector3(3, 1.5f, 0), Own.Transform.Rotation);
        // Halfway, so that the picture shows a capture in progress; the next wait is for the
        // change of owner.
        game.RunUntil(() => points.GetCheckpointInfo(id).CaptureProgressNormalized > .5f);
        Picture("capturing");
        game.RunUntil(() => points.GetCheckpointInfo(id).OwnerTeam == Own.TeamIndex).RunFor(1);
        Picture("captured");
    }

    private void Fight()
    {
        // A missing focus controller fails the pattern too, so aiming goes on until a visible
        // target is in focus nearer than 45.
        AimUntil(() => Own.FocusController is { AimIsValid: true, FocusedTargetVisible: true, FocusedTargetDistance: < 45 });
        Picture("aiming");
        // The button stays down through both pictures that follow.
        Hands.Press(Key.MouseLeft);
        foreach (string name in (string[])["hit", "reload"])
        {
            // Set anew for each picture: the first comes about 1.6 s of game time after the press,
            // the second as long after that.
            double until = game.World.Clock.Now + 1.6;
            AimUntil(() => game.World.Clock.Now > until);
            Picture(name);
        }

        // The two victims are picked into an array first, so that destroying one cannot disturb
        // the choice of the other.
        foreach (var victim in _battle.Vehicles.Where(vehicle => vehicle.TeamIndex != Own.TeamIndex).Take(2).ToArray())
            _battle.Destroy(victim, Own);
        game.RunFor(1);
        Picture("kills");
        Hands.Tap(Key.Escape);
        game.RunFor(1);
        Picture("leaving");
    }

    /// <summary>
    /// Steers as a side effect of the condition that RunUntil keeps asking, for at most 120 s.
    /// Needs at least one enemy vehicle.
    /// </summary>
    private void AimUntil(Func<bool> isDone) => game.RunUntil(
        () =>
        {
            var camera = game.Get<GameCameraBehaviour>();
            var enemies = _battle.Vehicles.Where(vehicle => vehicle.TeamIndex != Own.TeamIndex);
            var way = enemies.Select(enemy => enemy.CenterPosition).MinBy(DistanceTo) - camera.Transform.Position;
            // Turns by a quarter of the remaining angle at each check, which closes in on the
            // target without swinging past it: 20 degrees off gives 20 * 8 / 4 = 40 pixels, or 5
            // degrees. Height is left out, so the mouse moves sideways only.
            Hands.MoveMouseBy(Vector2.UnitX * Vector3.SignedAngle(camera.LookDirection, way.Flat(), Vector3.UnitY) * PixelsPerDegree / 4);
            return isDone();
        },
        seconds: 120);

    private float DistanceTo(Vector3 place) => Vector3.Distance(Own.CenterPosition, place);

    private void Picture(string name) => game.TakePicture(System.IO.Path.Combine(folder, $"{name}.png"));
}
