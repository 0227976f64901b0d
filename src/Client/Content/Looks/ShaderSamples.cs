using Brakmoor.Client.App;
using Brakmoor.Client.Render;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Samples of what first appears mid-fight, so that its shaders are compiled before they can stall a frame.</summary>
public static class ShaderSamples
{
    private const string Folder = ShadersWarmUpService.Folder + "/";

    private static Material Crumbling => Material.Burnt().Set(MaterialProperty.Dissolve, 0.3f);

    /// <summary>
    /// All samples under the look of the scene that is loaded. Each look has shaders of its own, so every map runs this as it loads.
    /// </summary>
    public static ShaderVariantCollection ForLoadedScene() =>
        new(() => Sample([.. EffectSamples(), .. FadingSamples(), .. WreckSamples(), Block(new Material(Shading.Water))]));

    [Asset(Folder + "Effects")]
    private static ShaderVariantCollection Effects() => ForFirstMap(EffectSamples);

    [Asset(Folder + "Fading")]
    private static ShaderVariantCollection Fading() => ForFirstMap(FadingSamples);

    [Asset(Folder + "Wrecks")]
    private static ShaderVariantCollection Wrecks() => ForFirstMap(WreckSamples);

    private static Component[] EffectSamples() => [new BillboardController(), Block(new Material(Shading.Shell))];

    private static Component[] FadingSamples() => [Block(new Material().Set(MaterialProperty.Transparency, 0.5f))];

    private static Component[] WreckSamples() => [Block(Material.Burnt()), Block(Crumbling)];

    private static ShaderVariantCollection ForFirstMap(Func<Component[]> renderers) =>
        new(() => new SceneObject { Children = [Looks.LumberMill.Create(), Sample(renderers())] });

    private static SceneObject Sample(Component[] renderers)
    {
        var camera = Lenses.ForBattle(new Camera());
        camera.Transform.Position = new Vector3(0, 1, -5);
        return new SceneObject { Components = renderers, Children = [camera] };
    }

    private static MeshRenderer Block(Material material)
    {
        var builder = new MeshBuilder();
        builder.Box(0, 0.5f, 0, 1, 1, 1, 0.01f);
        return new MeshRenderer(new Mesh(builder.Mesh), material);
    }
}
