using System.Collections;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Render.Audio;

/// <summary>The sound of an engine: the loops below its object, blended by the engine's speed. They run while it is switched on.</summary>
public sealed class EngineAudioPlayer : AudioEffect
{
    public const string TrackName = "EngineAudio";

    private List<EngineAudioTrack> _EngineAudioTracks = [];

    /// <summary>The speeds over which the layers' curves run.</summary>
    public (float Min, float Max) RPMMapping { get; init; } = (0, 150);

    public float RPM { get; private set; }

    public override bool IsPlaying => _EngineAudioTracks.Exists(static track => track.IsPlaying);

    public static string TrackOf(ChassisType chassis) =>
        chassis is ChassisType.Light or ChassisType.Heavy ? TrackName + chassis : TrackName;

    public void SetRPM(float rpm)
    {
        RPM = rpm;
        float fraction = MathX.InverseLerp(RPMMapping.Min, RPMMapping.Max, rpm);
        foreach (var track in _EngineAudioTracks)
            track.SetFraction(fraction);
    }

    public override void StopAudio() { }

    protected override void PlayAudio() { }

    protected override void ResetVolume() { }

    protected override IEnumerator PlayAndRiseTask()
    {
        yield break;
    }

    protected override IEnumerator FadeAndStopTask()
    {
        Free();
        yield break;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _EngineAudioTracks = SceneObject.AllBelow<EngineAudioTrack>();
    }
}
