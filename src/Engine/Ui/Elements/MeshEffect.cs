namespace Brakmoor.Engine.Ui;

/// <summary>A vertex of a graphic, as a <see cref="MeshEffect"/> sees it. Texture coordinates start at the lower left.</summary>
/// <param name="Position">In reference units from the element's lower left corner.</param>
/// <param name="ScreenPosition">In pixels.</param>
public record struct UiVertex(Vector2 Position, Vector2 ScreenPosition, Vector2 Uv0, Vector2 Uv1);

/// <summary>While it is enabled, changes the texture coordinates of the <see cref="RawImage"/> on its object.</summary>
public abstract class MeshEffect : Component
{
    /// <summary>Called whenever the image's canvas is rebuilt.</summary>
    public abstract void ModifyMesh(Span<UiVertex> vertices);

    protected override void OnEnabled() => SceneObject.Get<RawImage>()?.SetEffect(this, isOn: true);

    protected override void OnDisabled() => SceneObject.Get<RawImage>()?.SetEffect(this, isOn: false);
}
