namespace Brakmoor.Client.Tutorials;

/// <summary>The things in the first battle's scene that its steps use.</summary>
public sealed class HardTutorialReferenceContainer : SelfRegistered<HardTutorialReferenceContainer>
{
    /// <summary>The camera looks this way when the player takes over.</summary>
    public required Transform CameraDirection1stScenario { get; init; }

    /// <summary>Shuts the gateway behind the player. Off until they take over, or the opening could lock them out.</summary>
    public required VehicleTrigger PlatoTrigger { get; init; }

    /// <summary>The first ring.</summary>
    public required TutorialCheckpoint SecondMovementTrainingCheckpoint { get; init; }

    /// <summary>The second ring, at the rim.</summary>
    public required TutorialCheckpoint CameraRotationPointCheckpoint { get; init; }

    public required Transform FindEnemyLooktransform { get; init; }

    public required TNT TNT { get; init; }

    /// <summary>Switched on when the opening is skipped.</summary>
    public required SceneObject FirstScenarioSkipTp { get; init; }

    public required DesaturatingSkySphereHalo SkyHalo { get; init; }

    public Curve CameraTransitAnimationCurve { get; } = Curve.EaseInOut((0, 0), (1, 1));
}
