namespace Brakmoor.Client.Battle.Bots;

/// <summary>A vehicle's ground motion, with a rough model that predicts where a bot's steering takes it.</summary>
/// <param name="Heading">Horizontal unit vector.</param>
/// <param name="TurnRate">Degrees per second, positive to the right.</param>
internal readonly record struct Motion(Vector3 Place, Vector3 Heading, float Speed, float TurnRate)
{
    /// <summary>Measured in battles: a bot turns by this many degrees a second for each degree that it is off its course.</summary>
    private const float TurnGain = 1.75f;

    private const float FastestTurn = 125;

    /// <summary>Seconds a vehicle takes to respond to its rudder.</summary>
    private const float RudderLag = 0.25f;

    public Motion SteeredAlong(Vector3 course, float seconds)
    {
        float wanted = MathX.Clamp(TurnGain * Vector3.SignedAngle(Heading, course, Vector3.UnitY), -FastestTurn, FastestTurn);
        float turnRate = MathX.Lerp(TurnRate, wanted, seconds / RudderLag);
        var heading = Quaternion.Yaw(turnRate * seconds).Rotate(Heading);
        return new Motion(Place + heading * (Speed * seconds), heading, Speed, turnRate);
    }
}
