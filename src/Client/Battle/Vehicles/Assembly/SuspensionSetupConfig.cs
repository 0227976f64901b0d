using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>The asset that describes how a suspension modifies the platform it is fitted to.</summary>
public sealed record SuspensionSetupConfig(SuspensionSetupData SetupData);

/// <summary>How a suspension's wheels differ from those that the platform was drawn for.</summary>
public sealed record SuspensionSetupData
{
    /// <summary>Multiplies the wheels' radius and scale.</summary>
    public float WheelSize { get; init; } = 1;

    /// <summary>Multiplies the wheels' width on top of that.</summary>
    public float WheelWidthSize { get; init; } = 1;

    /// <summary>Moves the wheels outwards (m).</summary>
    public float WheelOffset { get; init; }

    /// <summary>Moves the wheels down (m).</summary>
    public float WheelHeightOffset { get; init; }

    /// <summary>Whether <see cref="ConstructorType"/> chooses the creator, whatever the suspension's definition says.</summary>
    public bool OverrideType { get; init; }

    public SuspensionType ConstructorType { get; init; }
}
