using Brakmoor.Client.Render.Audio;

namespace Brakmoor.Client.Toolbox;

/// <summary>Plays a weapon's sound at its position for each of the keys Q, W, E, R and T.</summary>
public sealed class TestAudioSpawn : Component
{
    private static readonly (Key Key, string Gate, string Track)[] Sounds =
    [
        (Key.Q, "1", "CannonShot"), (Key.W, "2", "MachineGunShot"), (Key.E, "3", "BulletHitVehicle"),
        (Key.R, "4", "RocketShot"), (Key.T, "4", "RocketHitVehicle"),
    ];

    [Dependency] private readonly AudioService _AudioService = null!;

    protected override void OnStart() => this.Inject();

    protected override void OnUpdate()
    {
        foreach (var (key, gate, track) in Sounds)
        {
            if (World.Input.WasPressed(key))
                _AudioService.PlaySound3D(gate, track, forceSingle: false, rise: false, Transform.Position);
        }
    }
}
