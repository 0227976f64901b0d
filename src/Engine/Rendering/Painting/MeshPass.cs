using Brakmoor.Engine.Graphics;
using Raylib_cs;

namespace Brakmoor.Engine.Rendering;

/// <summary>Draws lit meshes, switching programs and materials only when they change.</summary>
internal sealed class MeshPass(Shaders shaders, Lighting lighting, NoiseTextures noise, MeshSender sender)
{
    private const ShaderFeatures Finery = ShaderFeatures.Wear | ShaderFeatures.Shine | ShaderFeatures.MovingShadows;

    private const short NoPart = -1;

    private readonly Texture _bareGround = Texture.Paint(1, static (_, _) => new Vector4(0.45f, 0.42f, 0.36f, 0));

    public void Draw(ReadOnlySpan<DrawItem> items, in CameraView view)
    {
        ShaderProgram? program = null;
        (Shader?, ShaderFeatures) selected = default;
        (Material?, ModelRoot?) given = default;
        OpenGl.SetClipping(view.Camera.Cuts.Count > 0);
        foreach (ref readonly var item in items)
        {
            var material = item.Renderer.Material;
            var wanted = (Shader: shaders.For(material.Shading), Features: FeaturesOf(item, view));
            if (selected != wanted)
            {
                selected = wanted;
                given = default;
                program = Select(wanted.Shader, wanted.Features, view);
            }
            if (program == null)
                continue;

            if (given != (material, item.Model))
                GiveMaterial(program, material, item.Model, view);
            given = (material, item.Model);

            MeshSender.Cull(item.Renderer, view.IsMirrored);
            if (material.Shading is Shading.Shell or Shading.Air)
                Rlgl.DisableDepthMask();
            if (item.Renderer is InstancedRenderer copies)
                sender.DrawSeen(copies, view);
            else
                sender.Draw(program, item.Renderer, item.Level);
            Rlgl.EnableDepthMask();
        }
        OpenGl.SetClipping(false);
    }

    private ShaderProgram? Select(Shader shader, ShaderFeatures features, in CameraView view)
    {
        if (shader.Use(view.Look, features) is not { } program)
            return null;

        lighting.GiveTo(program, view);
        if ((features & ShaderFeatures.Clearing) != 0)
            Clearing.GiveTo(program, view);
        GiveCuts(program, view.Camera.Cuts);
        program.SetTexture("gravel", 1, noise.Gravel);
        return program;
    }

    private static void GiveCuts(ShaderProgram program, IReadOnlyList<Cut> cuts)
    {
        program.Set("cuts", [At(0).Front.AsVector4(), At(1).Front.AsVector4(), At(2).Front.AsVector4(), At(3).Front.AsVector4()]);
        program.Set("cutParts", new Vector4(At(0).Part, At(1).Part, At(2).Part, At(3).Part));

        Cut At(int index) => index < cuts.Count ? cuts[index] : new Cut(NoPart, default);
    }

    // Each shader gets only the features that it uses, so that no identical variants are compiled.
    private ShaderFeatures FeaturesOf(in DrawItem item, in CameraView view)
    {
        var material = item.Renderer.Material;
        bool isPlain = !view.Quality.HasRichScenery, isCleared = Clearing.Touches(item, view);

        // Meshes in the clearing count as near; otherwise a variant for that rare case would be compiled mid-fight.
        bool isFar = item.Group == DrawGroup.FarScenery && !isCleared;
        var features = material.Shading switch
        {
            Shading.Air => ShaderFeatures.None,
            Shading.Shell => Lighting.When(material.Has(MaterialProperty.WaveRange), ShaderFeatures.ShieldWave),
            Shading.Foliage or Shading.Grass => Lighting.When(material.Shading == Shading.Grass, ShaderFeatures.MovingShadows)
                | Lighting.When(VariationOf(material, view) != null, ShaderFeatures.Variation),
            Shading.Water => lighting.Features & (ShaderFeatures.MovingShadows | ShaderFeatures.SoftShadows),
            Shading.Ground => lighting.Features & ~Lighting.When(isPlain, ShaderFeatures.Shine)
                | Lighting.When(view.HasMirrorFloor, ShaderFeatures.MirrorFloor),
            Shading.Burnt => lighting.Features | ShaderFeatures.Burnt | ShaderFeatures.Fading,
            _ when material.IsSeeThrough || material.GetFloat(MaterialProperty.Dissolve) > 0 => lighting.Features | ShaderFeatures.Fading,
            _ => lighting.Features & ~Lighting.When(isPlain && (isFar || view.IsMirrored), Finery),
        };
        return features
            | Lighting.When(item.Renderer is InstancedRenderer, ShaderFeatures.Instanced)
            | Lighting.When(isCleared, ShaderFeatures.Clearing);
    }

    private static Texture? VariationOf(Material material, in CameraView view) => material.Shading switch
    {
        _ when !view.Quality.HasRichScenery => null,
        Shading.Grass => view.Look.GrassVariation,
        Shading.Foliage => view.Look.TreeVariation,
        _ => null,
    };

    private void GiveMaterial(ShaderProgram program, Material material, ModelRoot? model, in CameraView view)
    {
        program.Set(
            "paints", [Linear(MaterialProperty.MainPaint), Linear(MaterialProperty.TrimPaint), Linear(MaterialProperty.AccentPaint)]);
        program.Set("tint", Linear(MaterialProperty.Colour));
        program.Set("secondColour", Linear(MaterialProperty.SecondColour));
        program.Set("emission", Linear(MaterialProperty.Emission));
        program.Set("brightness", material.GetFloat(MaterialProperty.Brightness));
        program.Set("opacity", MathX.Clamp01(material.GetFloat(MaterialProperty.Transparency)));
        program.Set("nearFade", material.GetFloat(MaterialProperty.NearFade));
        program.Set("dissolved", material.GetFloat(MaterialProperty.Dissolve));
        program.Set("wave", new Vector2(material.GetFloat(MaterialProperty.WaveRange), material.GetFloat(MaterialProperty.WaveDissolve)));
        program.Set("trackOffsets", new Vector2(Fraction(MaterialProperty.LeftTrackOffset), Fraction(MaterialProperty.RightTrackOffset)));

        // Vehicles keep less snow.
        program.Set("snowKept", model == null ? 1 : 0.5f);
        program.Set("mud", model == null || view.IsCloseUp ? 0 : material.GetFloat(MaterialProperty.Mud));
        program.Set("mudLevel", model == null ? 0 : model.Transform.Position.Y - model.HeightAboveGround);
        program.Set("modelLamplight", model?.World.Stage.LightProbes?.At(model.Transform.Position) ?? 0);
        program.SetTexture("wear", 0, material.Texture ?? noise.Wear);
        program.SetTexture("groundPaint", 2, material.Texture ?? _bareGround);
        if (VariationOf(material, view) is { } variation)
        {
            program.SetTexture("variation", 2, variation);
            program.Set("variationSize", view.Look.VariationSize);
        }

        float Fraction(MaterialProperty property) => MathX.Repeat(material.GetFloat(property), 1);

        Vector4 Linear(MaterialProperty property)
        {
            var shown = Vector4.Max(material.GetVector(property), Vector4.Zero);
            return new Vector4(MathF.Pow(shown.X, 2.2f), MathF.Pow(shown.Y, 2.2f), MathF.Pow(shown.Z, 2.2f), shown.W);
        }
    }
}
