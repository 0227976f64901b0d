namespace Brakmoor.Client.Battle.Bots;

/// <summary>How a vehicle moves over the ground, and a rough guess at where a bot's steering takes it from there.</summary>
/// <param name="Heading">Level, and of length 1.</param>
/// <param name="TurnRate">Degrees a second, to the right.</param>
internal readonly record struct Motion(Vector3 Place, Vector3 Heading, float Speed, float TurnRate)
{
    /// <summary>Measured in battles: a bot turns by this many degrees a second for each degree that it is off its course.</summary>
    private const float TurnGain = 1.75f;

    private const float FastestTurn = 125;

    /// <summary>The seconds that a vehicle takes to answer its rudder.</summary>
    private const float RudderLag = 0.25f;

    public Motion SteeredAlong(Vector3 course, float seconds)
    {
        float wanted = MathX.Clamp(TurnGain * Vector3.SignedAngle(Heading, course, Vector3.UnitY), -FastestTurn, FastestTurn);
        float turnRate = MathX.Lerp(TurnRate, wanted, seconds / RudderLag);
        var heading = Quaternion.Yaw(turnRate * seconds).Rotate(Heading);
        return new Motion(Place + heading * (Speed * seconds), heading, Speed, turnRate);
    }
}
