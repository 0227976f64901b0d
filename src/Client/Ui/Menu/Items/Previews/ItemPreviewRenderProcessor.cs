using System.Collections;
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Navigation;
using BackgroundTask = System.Threading.Tasks.Task;

namespace QV.UI;

/// <summary>Renders the preview of one item from its model, one step per frame.</summary>
public sealed class ItemPreviewRenderProcessor
{
    private const int PhotographSize = ItemPicture.Size * 3 / 2;

    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;

    public ItemPreviewRenderProcessor() => ContainerHolder.Inject(this);

    /// <summary>Set when the routine ends. Fully transparent for an item without a model, and when running headless.</summary>
    public Texture? Result { get; private set; }

    /// <summary>The model exists within one frame only, so the scene's camera and physics never see it.</summary>
    public IEnumerator RenderPreviewTask(InventoryItemDescriptor item)
    {
        var photograph = Photograph(item);
        yield return null;

        // Cropping takes longer than a frame may. Headless runs have nothing to crop, and must not depend on another thread.
        var cropping = _World.Stage.Painter == null
            ? BackgroundTask.FromResult(ItemPicture.Empty())
            : BackgroundTask.Run(() => ItemPicture.From(photograph));
        do
            yield return null;
        while (!cropping.IsCompleted);

        Result = cropping.Result;
    }

    private Texture Photograph(InventoryItemDescriptor item)
    {
        var studio = _ResourceLoaderService.LoadResourceOnScene<ItemPreviewRenderSetup>(ItemPreviewRenderSetup.TemplatePath)
            ?? throw new InvalidOperationException("There is no studio for the pictures of items.");
        try
        {
            using var target = new RenderTarget(PhotographSize, PhotographSize);
            if (_World.Stage.Painter != null && new ItemModelBuilder().ConstructItem(item) is { } model)
            {
                using var cutOut = new RenderTarget(PhotographSize, PhotographSize);
                studio.Render(model, cutOut);
                Outline(cutOut, target);
            }

            return target.ReadPixels();
        }
        finally
        {
            studio.SceneObject.IsActive = false;
            studio.SceneObject.Destroy();
        }
    }

    private static void Outline(RenderTarget cutOut, RenderTarget destination)
    {
        using var blurred = new RenderTarget(cutOut.Width, cutOut.Height);
        using var blur = new BlurModule { Intensity = 0.4f };
        using var combine = new ItemPreviewCombineModule { OutlineColor = Colour.White.Fade(0.65f) };
        blur.ProcessImage(blurred, cutOut);
        combine.ProcessImage(destination, cutOut, cutOut, blurred);
    }
}
