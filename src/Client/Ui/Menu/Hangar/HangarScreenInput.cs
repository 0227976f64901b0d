using Brakmoor.Client.Ui.Battle;

namespace QV.UI.Menu;

/// <summary>The hangar's drag area, which turns the menu camera. Shares its object with a <see cref="ScreenInputWidget"/>.</summary>
public sealed class HangarScreenInput : SelfRegistered<HangarScreenInput>
{
    /// <summary>A drag across the window goes about once round the vehicle.</summary>
    private const float Sensitivity = 3.5f;

    public ScreenInputWidget ScreenInputWidget { get; } = new() { TouchSensitivityMultiplier = Sensitivity };

    public Vector2 CurrentTouchDelta => ScreenInputWidget.CurrentTouchDelta;

    /// <summary>Creates the drag area, which belongs behind the hangar's controls.</summary>
    public static HangarScreenInput Create()
    {
        var input = new HangarScreenInput();
        return input.ScreenInputWidget.SceneObject.AddComponent(input);
    }
}
