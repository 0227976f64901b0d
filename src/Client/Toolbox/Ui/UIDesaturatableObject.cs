using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Toolbox;

/// <summary>Greys out an object and everything below it.</summary>
public sealed class UIDesaturatableObject(SceneObject root)
{
    private readonly CanvasGroup _group = root.Get<CanvasGroup>() ?? root.AddComponent<CanvasGroup>();

    /// <param name="value">0 is full colour, 1 is fully grey.</param>
    public void SetDesaturationValue(float value) => _group.Grey = value;

    public void Reset() => SetDesaturationValue(0);
}

/// <summary>Greys out its own object by the fraction, while it is enabled.</summary>
public sealed class UIDesatuationInterpolator : UIInterpolator
{
    private UIDesaturatableObject? _DesaturatableObject;
    private float _grey;

    protected override void OnInitialize() => _DesaturatableObject = new UIDesaturatableObject(SceneObject);

    protected override void OnSetInterpolationFraction(float fraction)
    {
        _grey = fraction;
        _DesaturatableObject?.SetDesaturationValue(fraction);
    }

    protected override void OnEnabled() => _DesaturatableObject?.SetDesaturationValue(_grey);

    protected override void OnDisabled() => _DesaturatableObject?.Reset();
}
