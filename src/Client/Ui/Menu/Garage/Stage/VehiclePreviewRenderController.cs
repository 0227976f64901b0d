using Brakmoor.Client.Content.Sounds;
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

    private readonly Camera _camera = Lenses.ForPreviews(new() { Layers = 1 << PreviewLayer, FieldOfView = FieldOfView });
    private readonly SceneObject _pivot = new("RenderPivot");
    private readonly SceneObject _rig;
    private SceneObject? _CurrentRenderedSceneObject;
    private bool _isStale;

    public VehiclePreviewRenderController() => _rig = new SceneObject("PreviewRig") { IsActive = false, Children = [_camera, _pivot] };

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
        _pivot.AddChild(rendered).Transform.LocalPosition = -anchorPoint;
        Aim(bounds, room, anchorY);
    }

    protected override void OnLateUpdate()
    {
        if (_CurrentRenderedSceneObject == null)
        {
            Texture = null;
            return;
        }

        var size = Box.Size * Math.Min(World.Screen.Scale, MaxPixelsPerUnit);
        if (_camera.Target?.Width != (int)size.X)
            Resize((int)size.X, (int)size.Y);
        else if (_isStale)
            Show();
    }

    protected override void OnDestroyed()
    {
        _camera.Target?.Dispose();
        _rig.IfAlive()?.Destroy();
    }

    private void Aim(Bounds bounds, Vector2 room, float anchorY)
    {
        float diameter = new Vector2(bounds.Size.X, bounds.Size.Z).Length();
        float unitsPerMetre = Math.Min(room.X / diameter, room.Y / bounds.Size.Y);
        float distance = Height / unitsPerMetre / 2 / MathF.Tan(FieldOfView * MathX.Deg2Rad / 2);
        var view = Quaternion.Euler(Pitch, 0, 0);
        var target = view.Rotate(Vector3.UnitY) * ((anchorY - Height / 2) / unitsPerMetre);
        _camera.Transform.SetPositionAndRotation(target - view.Rotate(Vector3.UnitZ) * distance, view);
    }

    /// <summary>Draws an empty picture: creating the buffers takes as long as drawing the model, which follows in the next frame.</summary>
    private void Resize(int width, int height)
    {
        _camera.Target?.Dispose();
        _camera.Target = new RenderTarget(width, height);
        _pivot.IsActive = false;
        Show();
        _pivot.IsActive = true;
        _isStale = true;
    }

    private void Show()
    {
        _isStale = false;
        _pivot.Transform.LocalRotation = Quaternion.Yaw(Yaw);
        _rig.IsActive = true;
        Texture = _camera.Draw() ? _camera.Target?.Texture : null;
        _rig.IsActive = false;
    }
}
