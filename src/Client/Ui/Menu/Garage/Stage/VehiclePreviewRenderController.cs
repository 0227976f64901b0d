using System.Collections;
using Brakmoor.Client.Render;
using Brakmoor.Engine.Graphics;
using QV.UI;

namespace UI.Menu.VehicleManagement;

/// <summary>
/// Draws one model into its own texture, only when the model, its angle or the window's size has changed. The model is active only
/// while it is drawn, so the hangar's camera and physics never see it.
/// </summary>
public sealed class VehiclePreviewRenderController : RawImage
{
    private const int PreviewLayer = 29;
    private const float FieldOfView = 22, Pitch = 8, DefaultYaw = 128, MaxPixelsPerUnit = 2;

    private readonly Camera _camera =
        Lenses.ForPreviews(new() { Layers = 1 << PreviewLayer, FieldOfView = FieldOfView, IsEnabled = false });

    private readonly Transform _RenderPivotTransform = new SceneObject("RenderPivot") { IsActive = false }.Transform;
    private readonly SceneObject _rig;
    private SceneObject? _CurrentRenderedSceneObject;
    private RenderTarget? _picture;
    private Vector2 _size;
    private Routine? _opening;
    private bool _isStale;

    public VehiclePreviewRenderController() =>
        _rig = new SceneObject("PreviewRig") { Children = [_camera, _RenderPivotTransform.SceneObject] };

    /// <summary>In degrees.</summary>
    public float Yaw
    {
        get;
        set
        {
            field = value;
            _isStale = true;
        }
    } = DefaultYaw;

    /// <summary>Replaces the model, and destroys the previous one.</summary>
    /// <param name="room">In canvas units: the model is scaled to stay inside this at any angle.</param>
    /// <param name="anchor">The point of the model, from its base (0) to its top (1), that is put at <paramref name="anchorY"/>.</param>
    /// <param name="anchorY">In canvas units from the top.</param>
    public void RenderSceneObject(SceneObject? rendered, bool resetRotation, Vector2 room, float anchor, float anchorY)
    {
        if (_CurrentRenderedSceneObject.IfAlive() is { } previous)
        {
            previous.IsActive = false;
            previous.Destroy();
        }

        _CurrentRenderedSceneObject = rendered;
        Yaw = resetRotation ? DefaultYaw : Yaw;
        if (rendered == null)
            return;

        if (_rig.World == null)
            World.Add(_rig);

        rendered.ChangeLayersRecursively(PreviewLayer);
        rendered.Transform.TeleportTo(Vector3.Zero, Quaternion.Identity);
        var bounds = ItemModelBuilder.BoundsOf(rendered);
        var anchorPoint = bounds.Centre with { Y = MathX.Lerp(bounds.Min.Y, bounds.Max.Y, anchor) };
        _RenderPivotTransform.SceneObject.AddChild(rendered).Transform.LocalPosition = -anchorPoint;
        Aim(bounds, room, anchorY);
    }

    protected override void OnEnabled() => _rig.IsActive = true;

    protected override void OnLateUpdate()
    {
        if (_CurrentRenderedSceneObject == null)
        {
            Texture = null;
            _size = default;
            return;
        }

        var size = Box.Size * Math.Min(World.Screen.Scale, MaxPixelsPerUnit);
        if (_size != size)
        {
            _size = size;
            this.StartRoutineSafe(ShowFirst(), ref _opening);
        }
        else if (_isStale && Texture != null)
        {
            Show();
        }
    }

    /// <summary>Frees the picture and, with the rig, the shadow map.</summary>
    protected override void OnDisabled()
    {
        Texture = null;
        _size = default;
        _picture?.Dispose();
        _rig.IfAlive()?.IsActive = false;
    }

    protected override void OnDestroyed() => _rig.IfAlive()?.Destroy();

    private void Aim(Bounds bounds, Vector2 room, float anchorY)
    {
        float diameter = new Vector2(bounds.Size.X, bounds.Size.Z).Length();
        float unitsPerMetre = Math.Min(room.X / diameter, room.Y / bounds.Size.Y);
        float distance = Height / unitsPerMetre / 2 / MathF.Tan(FieldOfView * MathX.Deg2Rad / 2);
        var view = Quaternion.Euler(Pitch, 0, 0);
        var target = view.Rotate(Vector3.UnitY) * ((anchorY - Height / 2) / unitsPerMetre);
        _camera.Transform.SetPositionAndRotation(target - view.Rotate(Vector3.UnitZ) * distance, view);
    }

    /// <summary>
    /// Creating the buffers takes longer than drawing the model, and opening a screen already fills the first frame. So two empty
    /// pictures are drawn ahead, one per frame. The first is a dot, which creates only the shadow map.
    /// </summary>
    private IEnumerator ShowFirst()
    {
        yield return null;
        using (_camera.Target = new RenderTarget(1, 1))
            _camera.Draw();
        yield return null;
        Texture = null;
        _picture?.Dispose();
        _camera.Target = _picture = new RenderTarget((int)_size.X, (int)_size.Y);
        _camera.Draw();
        yield return null;
        Show();
    }

    private void Show()
    {
        _isStale = false;
        _RenderPivotTransform.LocalRotation = Quaternion.Yaw(Yaw);
        _RenderPivotTransform.SceneObject.IsActive = true;
        _camera.Target = _picture;
        Texture = _camera.Draw() ? _picture?.Texture : null;
        _RenderPivotTransform.SceneObject.IsActive = false;
    }
}
