namespace Brakmoor.Client.Toolbox;

/// <summary>Moves and dims the lamp on its object by curves over the game time since the program started, then destroys it.</summary>
public abstract class BottomLightControl(float forwardOffset) : Component
{
    private Lamp _lamp = null!;
    private Vector3 _colour;

    /// <summary>The object's local height.</summary>
    public required Curve PosCurve { get; init; }

    /// <summary>Multiplies the light that the lamp starts with.</summary>
    public required Curve IntCurve { get; init; }

    public float TimeLimit { get; init; } = 1;

    protected override void OnCreated()
    {
        _lamp = SceneObject.Require<Lamp>();
        _colour = _lamp.Light;
    }

    protected override void OnUpdate()
    {
        float time = (float)Clock.Now;
        Transform.LocalPosition = new Vector3(0, PosCurve.Evaluate(time), forwardOffset);
        _lamp.Light = _colour * IntCurve.Evaluate(time);
        if (time > TimeLimit)
            Destroy();
    }
}

/// <summary>The light pulse two metres ahead of its parent, as when a shield opens.</summary>
public sealed class BottomOpenLightControl() : BottomLightControl(forwardOffset: 2);

/// <summary>The light pulse right above its parent, inside a shield.</summary>
public sealed class BottomShieldLightControl() : BottomLightControl(forwardOffset: 0);
