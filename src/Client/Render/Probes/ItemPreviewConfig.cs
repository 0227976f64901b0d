using Brakmoor.Client.Content;
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Client.Render;

/// <summary>The lighting of item previews: the hangar's spotlight and grading, and its other light as a probe.</summary>
public sealed class ItemPreviewConfig(IReadOnlyList<SHSerialized> probes) : SingletonConfigAsset<ItemPreviewConfig>
{
    /// <summary>In the middle of a vehicle on the turntable.</summary>
    private static readonly Vector3 ProbePosition = new(0, 1.3f, 0);

    private List<SphericalHarmonics>? _SH;

    public IReadOnlyList<SHSerialized> SHSerialized => probes;

    public Look Look => field ??= Looks.Hangar.ForPortraits() with { AmbientProbe = GetSH()[0] };

    public Texture LUT => field ??= Looks.Hangar.PostProcessing.LUT;

    public IReadOnlyList<SphericalHarmonics> GetSH() => _SH ??= [.. SHSerialized.Select(probe => probe.ExtractSH())];

    [Asset("Config/" + nameof(ItemPreviewConfig))]
    private static ItemPreviewConfig SampleHangar()
    {
        var export = HangarLight.Create().AddComponent(new SHExport { ProbePositions = [ProbePosition] });
        export.OnExport();
        return new ItemPreviewConfig(export.Output);
    }
}
