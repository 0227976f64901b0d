/*
 * Converts the slider's position to a multiplier with an exponential and stores it in a static
 * member of the vehicle controller, so that one slider acts on all vehicles. OnStart goes the
 * other way, placing the slider by the logarithm of the current multiplier.
 */
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Developer;

/// <summary>A slider that scales the top speed of all vehicles, on a logarithmic scale.</summary>
public sealed class DebugSpeedTweak : Row
{
    /// <summary>
    /// Four steps multiply the speed by e, so the slider runs from about 0.22 at -6 through 1 at 0
    /// to about 4.48 at 6.
    /// </summary>
    private const float StepsPerE = 4, MaxSteps = 6;

    private readonly Note _MultiplierLabel;
    private readonly Slider _Slider;

    public DebugSpeedTweak()
    {
        Gap = Space.Part;
        Children =
        [
            new Note { Value = "Speed" },
            _Slider = new Slider(-MaxSteps, MaxSteps) { Grow = 1, Changed = SetEncoded },
            _MultiplierLabel = new Note { Width = 56 },
        ];
    }

    public void SetSpeedMultiplier(float speed)
    {
        VehicleMovementController.SpeedMultiplier = speed;
        _MultiplierLabel.Value = $"{speed:0.00}";
    }

    protected override void OnStart()
    {
        SetSpeedMultiplier(VehicleMovementController.SpeedMultiplier);
        _Slider.Value = StepsPerE * MathF.Log(VehicleMovementController.SpeedMultiplier);
    }

    private void SetEncoded(float value) => SetSpeedMultiplier(MathF.Exp(value / StepsPerE));
}
