using Brakmoor.Client.Content;
using Brakmoor.Engine.Graphics;

namespace QV.UI;

/// <summary>The studio in which items are photographed: all from one side and in one light, each as large as fits.</summary>
public sealed class ItemPreviewRenderSetup : Component
{
    public const string TemplatePath = "Prefabs/UI/InventoryItem/ItemPreviewRenderSetup";

    private const int StudioLayer = 30;

    /// <summary>Degrees; narrow, so that the near wheel does not swell.</summary>
    private const float FieldOfView = 18;

    /// <summary>The box around a turned model is roomier than the model, so the picture may cut a little into it.</summary>
    private const float PartOfBoxSeen = 0.96f;

    private static readonly Quaternion Pose = Quaternion.Yaw(128), View = Quaternion.Euler(14, 0, 0);

    private readonly Camera _camera = new() { Portrait = Looks.Hangar, Layers = 1 << StudioLayer, FieldOfView = FieldOfView };

    [Template(TemplatePath)]
    public ItemPreviewRenderSetup() => SceneObject.Children = [_camera];

    /// <summary>The item stays in the studio, and goes with it.</summary>
    public void Render(SceneObject item, RenderTarget target)
    {
        SceneObject.AddChild(item);
        item.ChangeLayersRecursively(StudioLayer);
        item.Transform.TeleportTo(Vector3.Zero, Pose);

        var subject = item.AllBelow<MeshRenderer>().Aggregate(Bounds.Empty, (all, part) => all.With(part.Bounds));
        float halfSize = Math.Max(subject.Extents.Y * 1.25f, subject.Extents.X * PartOfBoxSeen);
        float distance = halfSize / MathF.Tan(FieldOfView * MathX.Deg2Rad / 2);
        _camera.Transform.SetPositionAndRotation(subject.Centre - View.Rotate(Vector3.UnitZ) * distance, View);
        _camera.Target = target;
        _camera.Draw();
    }
}
