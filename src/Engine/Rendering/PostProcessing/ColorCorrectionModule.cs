using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>Turns HDR light into screen colours: aberration, vignette, the tone curve, desaturation and a look-up table.</summary>
public sealed class ColorCorrectionModule : PostProcessModule
{
    private ToneCurve _toneCurve = ToneCurve.Default;

    public override string ShaderName => "Hidden/PostProcess/ColorCorrection";

    /// <summary>A table made by <see cref="ColourGrading"/>. If null, colours are not graded.</summary>
    public Texture? LUT { get; set; }

    /// <summary>How far red drifts away from green and blue towards the edges, 0 to 1.</summary>
    public float Aberration { get; set => field = MathX.Clamp01(value); }

    /// <summary>0 is full colour, 1 is grey.</summary>
    public float Desaturation { get; set => field = MathX.Clamp01(value); }

    /// <summary>The fraction of the light that is lost in the corners.</summary>
    public float VignetteAmmount { get; set; }

    /// <summary>From 1 to 2; the higher, the more the vignette keeps to the corners.</summary>
    public float VignettePower { get; set => field = MathX.Clamp(value, 1, 2); } = 1;

    /// <summary>Processes a camera's image with the tone curve of the camera's look. A portrait keeps its alpha.</summary>
    public void ProcessImage(Camera camera, RenderTarget? destination, RenderTarget source)
    {
        _toneCurve = camera.Look.ToneCurve;
        RenderMaterial.SetKeyword(ShaderFeatures.Portrait, camera.Portrait != null);
        ProcessImage(destination, source);
    }

    private protected override void OnProcessImage(RenderTarget? destination, ReadOnlySpan<RenderTarget> source)
    {
        RenderMaterial.SetKeyword(ShaderFeatures.Graded, LUT != null);
        RenderMaterial.SetKeyword(ShaderFeatures.VignetteOn, VignetteAmmount > 0);
        RenderMaterial.SetKeyword(ShaderFeatures.AberrationOn, Aberration > 0);
        if (RenderMaterial.Begin(source[0], destination) is not { } program)
            return;

        if (LUT != null)
        {
            program.SetTexture("_LUT", 1, LUT);
            program.Set("_LUTParams", new Vector4(1f / LUT.Width, 1f / LUT.Height, LUT.Height - 1, 0));
        }

        program.Set("_ToneCurve", new Vector2(_toneCurve.Exposure, _toneCurve.Contrast));
        program.Set("_Aberration", Aberration);
        program.Set("_Desaturation", Desaturation);
        program.Set("_VignetteAmmount", VignetteAmmount);
        program.Set("_VignettePower", VignettePower);
        ImageMaterial.Draw();
    }
}
