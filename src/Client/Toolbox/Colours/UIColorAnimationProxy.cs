namespace Brakmoor.Client.Toolbox;

/// <summary>Copies a colour that an animation drives into the graphic on its object.</summary>
public sealed class UIColorAnimationProxy : Component
{
    private ITinted? _target;

    public Colour AnimatedColor { get; set; } = Colour.White;

    protected override void OnCreated() => _target = SceneObject.Get<ITinted>();

    protected override void OnLateUpdate() => _target?.Colour = AnimatedColor;
}
