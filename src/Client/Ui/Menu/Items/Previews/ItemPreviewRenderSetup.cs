using Brakmoor.Client.Render;
using Brakmoor.Engine.Graphics;

namespace QV.UI;

/// <summary>The camera and lighting with which all item previews are rendered.</summary>
public sealed class ItemPreviewRenderSetup : Component
{
    public const string TemplatePath = "Prefabs/UI/InventoryItem/ItemPreviewRenderSetup";

    private const int StudioLayer = 30;

    /// <summary>Degrees; narrow, so that the near wheel does not swell.</summary>
    private const float FieldOfView = 18;

    /// <summary>A margin for perspective: near parts look larger than the item's bounding box.</summary>
    private const float Allowance = 1.2f;

    private static readonly Quaternion Pose = Quaternion.Yaw(128), View = Quaternion.Euler(14, 0, 0);

    private readonly Camera _camera =
        Lenses.ForPreviews(new() { Layers = 1 << StudioLayer, FieldOfView = FieldOfView, IsEnabled = false });

    [Template(TemplatePath)]
    public ItemPreviewRenderSetup() => SceneObject.Children = [_camera];

    /// <summary>Destroys the item afterwards.</summary>
    public void Render(SceneObject item, RenderTarget target)
    {
        try
        {
            Frame(item);
            Draw(target);
        }
        finally
        {
            item.IsActive = false;
            item.Destroy();
        }
    }

    /// <summary>Between two items, this draws an empty picture.</summary>
    public void Draw(RenderTarget target)
    {
        _camera.Target = target;
        _camera.Draw();
    }

    private void Frame(SceneObject item)
    {
        SceneObject.AddChild(item);
        item.ChangeLayersRecursively(StudioLayer);
        item.Transform.TeleportTo(Vector3.Zero, Pose);

        var subject = ItemModelBuilder.BoundsOf(item);
        float halfSize = Allowance * Math.Max(subject.Extents.X, subject.Extents.Y);
        float distance = halfSize / MathF.Tan(FieldOfView * MathX.Deg2Rad / 2);
        _camera.Transform.SetPositionAndRotation(subject.Centre - View.Rotate(Vector3.UnitZ) * distance, View);
    }
}
