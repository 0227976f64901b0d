using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Tests.Battle.Vehicles;
using Brakmoor.Engine.Audio;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Tests.Render.Audio;

public sealed class VehicleSoundTests : VehicleTest
{
    private readonly AudioService _audio;

    public VehicleSoundTests() : base(DefinitionsLoader.LoadShipped())
    {
        Load<SettingsService>();
        _audio = Load<AudioService>();
        AddGround();
    }

    private IEnumerable<string> EverPlayed =>
        _audio.AudioPool.SceneObject.AllBelow<AudioTrack>(includeInactive: true).Select(track => track.Name).Distinct();

    [Fact]
    public void The_engine_climbs_through_its_gears_falls_back_to_idle_and_revs_in_reverse()
    {
        var (vehicle, engine) = Start(BareParts.FourWheels);
        var layers = engine.EngineAudioPlayer!.SceneObject.AllBelow<AudioSource>();

        Drive(vehicle, throttle: 1, seconds: 5);
        Assert.Equal(engine.Gears.Length - 1, engine.CurrentGear);
        Assert.Equal(layers[^1], layers.MaxBy(layer => layer.Volume));

        Drive(vehicle, throttle: 0, seconds: 5);
        Assert.Equal(0, engine.CurrentGear);
        Assert.Equal(layers[0], layers.MaxBy(layer => layer.Volume));

        Drive(vehicle, throttle: -1, seconds: 3);
        Assert.True(engine.CurrentEngineRPM > 60);
    }

    [Fact]
    public void The_next_vehicle_gets_the_same_engine_sound_running_and_the_last_leaves_nothing_playing()
    {
        var (vehicle, engine) = Start(BareParts.Tracks);
        var sound = engine.EngineAudioPlayer!;
        Drive(vehicle, throttle: 1, seconds: 1);
        vehicle.Destroy();
        Step(2);
        Assert.Empty(World.Roots.SelectMany(root => root.AllBelow<AudioSource>()));

        (_, engine) = Start(BareParts.Tracks);
        Step(5);
        Assert.Same(sound, engine.EngineAudioPlayer);
        Assert.True(sound.IsPlaying);
    }

    [Fact]
    public void The_engine_fades_out_when_the_battle_is_over()
    {
        var (_, engine) = Start(BareParts.FourWheels);
        var layers = engine.EngineAudioPlayer!.SceneObject.AllBelow<AudioSource>();
        Step(5);
        float before = layers.Max(layer => layer.Volume);

        Bus.FireSignal(new GameEndSignal(LocalWin: true, default));
        World.Run(0.5f);
        Assert.Equal(before / 2, layers.Max(layer => layer.Volume), 0.02);

        World.Run(0.6f);
        Assert.DoesNotContain(layers, layer => layer.IsPlaying);
    }

    [Theory]
    [InlineData(BareParts.FourWheels, "Skid")]
    [InlineData(BareParts.Tracks, "Tracks")]
    [InlineData("suspension_legs_spider", "WalkerStep")]
    public void Each_suspension_is_silent_at_rest_and_has_its_sound_in_a_sharp_turn(string suspension, string track)
    {
        var (vehicle, _) = Start(suspension);
        World.Run(1);
        Assert.Empty(EverPlayed);

        Drive(vehicle, throttle: 1, seconds: 3);
        vehicle.SetRudder(1);
        World.Run(1.5f);
        Assert.Equal([track], EverPlayed);
    }

    [Fact]
    public void A_landing_and_a_crash_are_heard()
    {
        AddBox(new(0, 2, 25), new(20, 4, 1));
        var (vehicle, _) = Start(BareParts.Tracks, height: 1);
        World.Run(1.5f);
        Assert.Contains("Landing", EverPlayed);
        Assert.DoesNotContain("Crash", EverPlayed);

        Drive(vehicle, throttle: 1, seconds: 4);
        Assert.Contains("Crash", EverPlayed);
    }

    private (VehicleController Vehicle, FakeEngineController Engine) Start(string suspension, float height = 0)
    {
        // Only the game's own legs have a gait.
        string chassis = suspension.StartsWith(BareParts.Chassis) ? BareParts.Chassis : "vehicle_cobra";
        var vehicle = Spawn(suspension, at: new(0, height, 0), chassis: chassis);
        var engine = vehicle.SceneObject.Get<FakeEngineController>()!;
        engine.StartEngine(ChassisType.Light);
        return (vehicle, engine);
    }

    private void Drive(VehicleController vehicle, float throttle, float seconds)
    {
        vehicle.SetThrottle(throttle);
        World.Run(seconds);
    }
}
