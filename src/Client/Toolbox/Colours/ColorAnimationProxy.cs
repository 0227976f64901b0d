namespace Brakmoor.Client.Toolbox;

/// <summary>Copies a colour that an animation drives into the material of the renderer on its object.</summary>
public sealed class ColorAnimationProxy : Component
{
    private Material? _material;

    public Colour AnimatedColor { get; set; } = Colour.White;

    public MaterialProperty Property { get; init; } = MaterialProperty.Colour;

    protected override void OnCreated()
    {
        _material = SceneObject.Get<Renderer>()?.OwnMaterial;
        if (_material == null)
            EngineLog.Error("Material id is outside of range", this);

        Paint();
    }

    protected override void OnUpdate() => Paint();

    private void Paint() => _material?.Set(Property, AnimatedColor);
}
