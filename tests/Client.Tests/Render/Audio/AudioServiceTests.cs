using Brakmoor.Client.Content.Sounds;
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Engine.Audio;
using Tools.GameSettings;

namespace Brakmoor.Client.Tests.Render.Audio;

public sealed class AudioServiceTests : GameTest
{
    private readonly GameSettingsState _settings;
    private readonly AudioService _audio;

    public AudioServiceTests()
    {
        _settings = Load<SettingsService>().Settings;
        _audio = Load<AudioService>();
        Load<SceneAudioManager>();
    }

    private string[] Playing => [.. _audio.AudioPool.SceneObject.AllBelow<AudioEffect>().Select(effect => effect.Name).Order()];

    [Fact]
    public void A_playing_sound_gets_a_second_source_unless_it_is_single_and_finished_sources_are_reused()
    {
        var first = Play("CannonShot");
        Assert.Same(first, _audio.PlaySound2D("CannonShot", forceSingle: true));
        Assert.NotSame(first, Play("CannonShot"));

        World.Run(1);
        Assert.Empty(Playing);
        Assert.Same(first, Play("CannonShot"));
        Assert.True(first.IsPlaying);
    }

    [Fact]
    public void An_unknown_track_is_logged_and_plays_nothing()
    {
        Assert.Null(_audio.PlaySound2D("Kazoo"));
        Assert.Equal(["there is no Prefabs/AudioTracks/Kazoo track"], TakeErrors());
    }

    [Fact]
    public void A_sound_rises_and_fades_within_a_second_and_tells_of_its_end_once()
    {
        var music = _audio.PlayMusic("MenuMusic")!;
        int ends = 0;
        music.OnFinishedPlaying += _ => ends++;
        World.Run(0.5f);
        Assert.Equal(0.4f, SourceOf(music).Volume, 0.02);
        World.Run(0.6f);
        Assert.Equal(0.8f, SourceOf(music).Volume);

        music.Stop(fade: true);
        music.Stop(fade: false);
        World.Run(0.5f);
        Assert.Equal(0.4f, SourceOf(music).Volume, 0.02);
        World.Run(0.6f);
        Assert.Empty(Playing);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void Volume_factors_reach_their_group_and_the_distance_only_later_sounds()
    {
        var (before, music) = (SourceOf(Play("Laser")), SourceOf(Play("MenuMusic")));
        _audio.SetSFXVolumeMultiplier(0.5f);
        _audio.SetSFXMaxDistanceMultiplier(2);
        var after = SourceOf(Play("Laser"));
        World.Run(0.5f);

        Assert.Equal((0.3f, 0.3f, 0.8f), (before.Volume, after.Volume, music.Volume));
        Assert.Equal((70, 140), (before.MaxDistance, after.MaxDistance));
    }

    [Fact]
    public void The_music_makes_room_for_a_fanfare_without_a_jump()
    {
        var music = SourceOf(Play("MenuMusic"));
        Play("Victory");
        Step();
        Assert.InRange(music.Volume, 0.7f, 0.8f);

        World.Run(1);
        Assert.Equal(0.25f, music.Volume, 0.01);

        World.Run(8);
        Assert.Equal(0.8f, music.Volume);
    }

    [Fact]
    public void Quiet_music_does_not_rise_again_while_it_fades_out_with_its_scene()
    {
        _audio.SetMusicVolumeMultiplier(0.5f);
        var music = SourceOf(Play("IronReel"));
        List<float> volumes = [music.Volume];
        ChangeScene();
        for (int frame = 0; frame < 60; frame++)
        {
            Step();
            volumes.Add(music.Volume);
        }

        Assert.Equal(volumes.OrderDescending(), volumes);
        Assert.Equal(1, _audio.MusicVolumeMultiplier);
    }

    [Fact]
    public void An_audio_gate_drops_sounds_that_one_source_repeats_too_soon()
    {
        List<bool> passed = [];
        foreach (float pause in (float[])[0, 0.05f, 0.06f, 0.04f])
        {
            World.Frame(pause);
            passed.Add(Passes("a", "CannonShot"));
        }

        Assert.Equal([true, false, true, false], passed);
        Assert.True(Passes("b", "CannonShot"));
        Assert.True(Passes("c", "VolcanoStart") && Passes("c", "VolcanoStart"));

        bool Passes(string gate, string track) => _audio.PlaySound3D(gate, track, false, false, Vector3.Zero) != null;
    }

    [Fact]
    public void The_music_and_sound_settings_each_mute_only_their_own_group()
    {
        EnterScene(SceneType.Menu);
        _settings.MusicEnabled.SetValue(false);
        World.Run(1.1f);
        Assert.Equal(["HangarAmbience"], Playing);

        _settings.MusicEnabled.SetValue(true);
        _settings.SoundEnabled.SetValue(false);
        World.Run(1.1f);
        Assert.Null(_audio.PlaySound2D("Click"));
        Assert.Equal(["MenuMusic"], Playing);

        _settings.SoundEnabled.SetValue(true);
        Step();
        Assert.Equal(["HangarAmbience", "MenuMusic"], Playing);
    }

    [Theory]
    [InlineData(SceneType.LumberMill, "LumberMillAmbience")]
    [InlineData(SceneType.Tutorial1, "LumberMillAmbience")]
    [InlineData(SceneType.Snowstorm, "SnowstormAmbience")]
    public void A_new_scene_ends_the_old_sounds_and_plays_its_tracks_in_turn_one_at_a_time(SceneType map, string place)
    {
        EnterScene(SceneType.Menu);
        Play("Laser");
        EnterScene(map);
        string first = Assert.Single(Playing.Except([place]));
        Assert.Contains(place, Playing);

        World.Run(122, framesPerSecond: 2);
        Assert.Equal(["IronReel", "ScrapyardJig"], Playing.Except([place]).Append(first).Order());
    }

    [Fact]
    public void The_hangars_music_goes_on_until_a_map_has_loaded()
    {
        EnterScene(SceneType.Menu);
        ChangeScene($"{SceneType.Matchmaking}");
        World.Run(1.2f);
        Assert.Equal(["HangarAmbience", "MenuMusic"], Playing);

        EnterScene(SceneType.LumberMill);
        Assert.DoesNotContain("MenuMusic", Playing);
    }

    [Fact]
    public void Music_of_a_removed_scene_is_replaced_by_a_track_that_is_still_listed()
    {
        var menu = World.Add(new SceneAudioData { AmbientTracks = [new("MenuMusic")] });
        World.Add(new SceneAudioData { AmbientTracks = [new("IronReel")] });
        for (int draws = 0; draws < 20 && Playing is not ["MenuMusic"]; draws++)
        {
            Container.Require<SceneAudioManager>().PlayMusic();
            World.Run(1.2f);
        }
        Assert.Equal(["MenuMusic"], Playing);

        menu.Destroy();
        World.Run(1.2f);

        Assert.Equal(["IronReel"], Playing);
    }

    [Fact]
    public void A_button_clicks()
    {
        var button = new Button("Go");
        World.Add(new Canvas { Children = [button] });
        button.Click();

        Assert.Equal(["Click"], Playing);
    }

    [Theory]
    [InlineData(false, "Hover")]
    [InlineData(true)]
    public void A_button_that_can_be_pressed_is_heard_as_the_pointer_reaches_it(bool isDisabled, params string[] heard)
    {
        var button = new Button("Go") { IsDisabled = isDisabled };
        World.Add(new Canvas { Children = [button] });

        new UiDriver(World).PointAt(button);

        Assert.Equal(heard, Playing);
    }

    [Fact]
    public void An_audio_trigger_plays_each_sound_after_its_delay_at_its_current_position()
    {
        var trigger = World.Add(new AudioTrigger { AudioSequence = [new("Laser", Delay: 0.1f)] });
        Step(3);
        Assert.Empty(Playing);

        trigger.Transform.Position = Vector3.One;
        Step(3);
        Assert.Equal(Vector3.One, _audio.AudioPool.SceneObject.GetBelow<AudioEffect>()!.Transform.Position);
    }

    private static AudioSource SourceOf(AudioEffect effect) => effect.SceneObject.Get<AudioSource>()!;

    private AudioEffect Play(string track) => _audio.PlaySound2D(track)!;

    private void EnterScene(SceneType scene)
    {
        ChangeScene();
        World.Add(SceneSounds.Of(scene));
        World.Run(1.2f);
    }
}
