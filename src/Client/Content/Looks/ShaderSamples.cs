using Brakmoor.Client.App;
using Brakmoor.Client.Render;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Samples of what first appears mid-fight, so that its shaders are compiled before they can stall a frame.</summary>
public static class ShaderSamples
{
    private const string Folder = ShadersWarmUpService.Folder + "/";

    private static Material Crumbling => Material.Burnt().Set(MaterialProperty.Dissolve, 0.3f);

    [Asset(Folder + "Effects")]
    private static ShaderVariantCollection Effects() => Sample(() => [new Billboard(), Block(new Material(Shading.Shell))]);

    [Asset(Folder + "Fading")]
    private static ShaderVariantCollection Fading() => Sample(() => [Block(new Material().Set(MaterialProperty.Transparency, 0.5f))]);

    [Asset(Folder + "Wrecks")]
    private static ShaderVariantCollection Wrecks() => Sample(() => [Block(Material.Burnt()), Block(Crumbling)]);

    // Each look has shaders of its own.
    private static ShaderVariantCollection Sample(Func<Component[]> renderers) => new(() =>
    {
        var camera = Lenses.ForBattle(new Camera());
        camera.Transform.Position = new Vector3(0, 1, -5);
        return new SceneObject { Components = renderers(), Children = [Looks.LumberMill.Create(), camera] };
    });

    private static MeshRenderer Block(Material material)
    {
        var builder = new MeshBuilder();
        builder.Box(0, 0.5f, 0, 1, 1, 1, 0.01f);
        return new MeshRenderer(new Mesh(builder.Mesh), material);
    }
}
