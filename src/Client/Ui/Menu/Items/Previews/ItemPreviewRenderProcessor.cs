using System.Collections;
using Brakmoor.Engine.Graphics;
using BackgroundTask = System.Threading.Tasks.Task;

namespace QV.UI;

/// <summary>
/// Renders the previews of items from their models, one step per frame. Creating its render targets costs more than a picture,
/// so they are kept until <see cref="Release"/>.
/// </summary>
public sealed class ItemPreviewRenderProcessor
{
    private const int PhotographSize = ItemPicture.Size * 3 / 2;

    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;

    private readonly RenderTarget _cutOut = NewTarget(), _blurred = NewTarget(), _outlined = NewTarget();
    private readonly BlurModule _blur = new() { Intensity = 0.4f };
    private readonly ItemPreviewCombineModule _combine = new() { OutlineColor = Colour.White.Fade(0.65f) };
    private ItemPreviewRenderSetup? _studio;

    public ItemPreviewRenderProcessor() => ContainerHolder.Inject(this);

    /// <summary>Set when the routine ends. Fully transparent for an item without a model, and when running headless.</summary>
    public Texture? Result { get; private set; }

    /// <summary>It belongs to the scene, which may end between two steps.</summary>
    private ItemPreviewRenderSetup Studio => _studio is { SceneObject.IsDestroyed: false } ? _studio : _studio = CreateStudio();

    /// <summary>The model exists within one frame only, so the scene's camera and physics never see it.</summary>
    public IEnumerator RenderPreviewTask(InventoryItemDescriptor item)
    {
        Result = null;
        bool canDraw = _World.Stage.Painter != null;
        if (canDraw && _studio is not { SceneObject.IsDestroyed: false })
            yield return CreateTargets();

        if (!canDraw || new ItemModelBuilder().ConstructItem(item) is not { } model)
        {
            yield return null;
            yield return null;
            Result = ItemPicture.Empty();
            yield break;
        }

        Studio.Render(model, _cutOut);
        yield return null;
        Outline();

        // Cropping takes longer than a frame may.
        var photograph = _outlined.ReadPixels();
        var cropping = BackgroundTask.Run(() => ItemPicture.From(photograph));
        while (!cropping.IsCompleted)
            yield return null;

        Result = cropping.Result;
    }

    /// <summary>Frees the studio and the targets. The next preview creates them again.</summary>
    public void Release()
    {
        if (_studio is { SceneObject.IsDestroyed: false })
            _studio.SceneObject.Destroy();
        _studio = null;
        _cutOut.Dispose();
        _blurred.Dispose();
        _outlined.Dispose();
        _blur.Dispose();
    }

    private static RenderTarget NewTarget() => new(PhotographSize, PhotographSize);

    // Targets are created when they are first used, so this rehearses each step without a model. The dot creates only the shadow map.
    private IEnumerator CreateTargets()
    {
        Outline();
        yield return null;
        using (var dot = new RenderTarget(1, 1))
            Studio.Draw(dot);
        yield return null;
        Studio.Draw(_cutOut);
        yield return null;
    }

    private ItemPreviewRenderSetup CreateStudio() =>
        _ResourceLoaderService.LoadResourceOnScene<ItemPreviewRenderSetup>(ItemPreviewRenderSetup.TemplatePath)
        ?? throw new InvalidOperationException("There is no studio for the pictures of items.");

    private void Outline()
    {
        _blur.ProcessImage(_blurred, _cutOut);
        _combine.ProcessImage(_outlined, _cutOut, _cutOut, _blurred);
    }
}
