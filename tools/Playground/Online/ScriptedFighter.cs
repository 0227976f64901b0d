/*
 * Plays a fixed script of network messages in place of a real player, at the pace of a 60 Hz game
 * but independent of how often it is called. Update plays the frames that have come due, and
 * PlayFrame decides which of them stream states or fire. TimeRoomCall stands outside that script:
 * it fires one extra shot and polls the client until the room sends it back. Both go through Fire,
 * which numbers the shots of all shooters from one counter, and the message handler notes the last
 * own shot that returned.
 */
using System.Diagnostics;
using Brakmoor.Testing.Online;
using GameServerProtocol;
using QVUtils.Sources.Extensions;

namespace Brakmoor.Playground.Online;

/// <summary>Makes the traffic of a fight for a client's vehicle, and on the master also for the bots: states, shots and hits.</summary>
internal sealed class ScriptedFighter
{
    /// <summary>
    /// For each shooter this makes 6 states, 5 shots and 2.5 hits a second. A master with ten bots
    /// has 11 shooters and so sends 55 shots a second.
    /// </summary>
    private const int FramesPerSecond = 60, FramesPerState = 10, FramesPerShot = 12, ShotsPerHit = 2;

    private static readonly TimeSpan MaxWaitForEcho = TimeSpan.FromSeconds(1);

    private readonly RoomClient _client;
    private readonly Shooter[] _shooters;
    private readonly int[] _viewIds;

    // Clients are not in step with each other.
    private readonly long _start = Stopwatch.GetTimestamp() - Random.Shared.NextInt64(Stopwatch.Frequency);

    /// <summary>
    /// The last frame played, the last shot sent by any shooter here, and the last shot of the
    /// first shooter's weapon that came back.
    /// </summary>
    private int _frame, _lastShotId, _lastEchoedShotId;

    public ScriptedFighter(RunningMatch match, RoomClient client)
    {
        // Only the match's first client also drives the bots. Its own user stays first, because
        // TimeRoomCall and the echo handler rely on index 0.
        string[] drivers = client == match.Clients[0] ? [client.UserId, .. match.Bots] : [client.UserId];
        _client = client;
        _shooters = [.. drivers.Select(driver => Shooter.Of(match, driver))];
        _viewIds = [.. drivers.Select(match.ViewOf)];
        // Begins at the current frame, or the random head start of up to a second would be played
        // as a burst of up to 60 frames.
        _frame = DueFrame;
        client.RestoresSnapshots = false;
        client.MessageReceived += message =>
        {
            if (message is ProjectileStatusChanged { ProjectileStatus: { } shot } && shot.SourceId == _shooters[0].WeaponId)
                _lastEchoedShotId = shot.ProjectileId;
        };
    }

    private int DueFrame => (int)(Stopwatch.GetElapsedTime(_start).TotalSeconds * FramesPerSecond);

    /// <summary>
    /// Plays each missed frame, so a late call sends the same number of messages as punctual ones:
    /// after 50 ms, three frames. Between two frames it returns without updating the client.
    /// </summary>
    public void Update()
    {
        if (_frame == DueFrame)
            return;

        while (_frame < DueFrame)
            PlayFrame(++_frame);
        _client.Update();
    }

    /// <summary>Reports a miss, and waits for the room to relay it back.</summary>
    public TimeSpan TimeRoomCall()
    {
        var watch = Stopwatch.StartNew();
        Fire(_shooters[0], hits: false);
        // After a second without an echo it gives up, and the caller gets that full second as the
        // delay. A late echo of an earlier shot carries a lower id and does not end the wait.
        for (_client.Update(); _lastEchoedShotId != _lastShotId && watch.Elapsed < MaxWaitForEcho; _client.Update())
            Thread.SpinWait(100);
        return watch.Elapsed;
    }

    private void PlayFrame(int frame)
    {
        if (frame % FramesPerState == 0)
            _client.Stream(_viewIds);

        for (int index = 0; index < _shooters.Length; index++)
        {
            // Adding the index spreads the shooters out: the first fires at frames 12 and 24, the
            // second at 11 and 23. With up to 12 shooters no two fire in the same frame. At frame
            // 24 the first shooter's shot number is 2, which is even and so a hit; at 12 it is 1,
            // a miss.
            var (shot, framesSinceShot) = Math.DivRem(frame + index, FramesPerShot);
            if (framesSinceShot == 0)
                Fire(_shooters[index], hits: shot % ShotsPerHit == 0);
        }
    }

    private void Fire(Shooter shooter, bool hits)
    {
        int now = TimeProvider.System.GetTickCount();
        var shot = new ProjectileStatus { ProjectileId = ++_lastShotId, SourceId = shooter.WeaponId, FireTimestamp = now };
        if (hits)
        {
            shot.HitTimestamp = now;
            shot.Damage = [new() { DamageAmount = 10, DamageableId = shooter.TargetId, InstigatorId = shooter.VehicleId }];
        }

        _client.Send(new SetProjectileStatus { ProjectileStatus = shot });
    }

    private sealed record Shooter(int VehicleId, int WeaponId, int TargetId)
    {
        /// <summary>
        /// Pairs a player with the opponent at the same place in the other team, the third with the
        /// third. The other team must be at least as long as that place, or ElementAt throws.
        /// </summary>
        public static Shooter Of(RunningMatch match, string userId)
        {
            var player = match.Ids.GetPlayer(userId);
            var teams = match.Data.PlayersData.ToLookup(other => other.TeamIndex == player.TeamIndex);
            var opponent = teams[false].ElementAt(teams[true].ToList().IndexOf(player));
            int weaponId = match.Ids.GetWeaponId(player.Vehicles[0].VehicleId, slotIndex: 0);
            return new Shooter(match.VehicleOf(userId), weaponId, match.VehicleOf(opponent.UserId));
        }
    }
}
