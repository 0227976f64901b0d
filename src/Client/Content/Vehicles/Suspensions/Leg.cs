using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content;

/// <summary>One leg: bends its two parts, which hang on the hip and point along their z axes, so that the foot reaches a place.</summary>
internal sealed class Leg
{
    public const float ThighLength = 1, ShinLength = 1.6f;

    /// <summary>From a right front hip to its foot when the vehicle stands.</summary>
    private static readonly Vector3 Stance = new(1.05f, -Frame.LegsRideHeight - Frame.Axles(SuspensionType.suspension_legs)[0].Y, 0.6f);

    private readonly Transform _thigh, _shin;

    public Leg(Transform hip, Transform thigh, Transform shin)
    {
        (Hip, _thigh, _shin) = (hip, thigh, shin);
        Rest = Stance * new Vector3(MathF.Sign(hip.LocalPosition.X), 1, MathF.Sign(hip.LocalPosition.Z));
        Reach(Rest);
    }

    /// <summary>By how many degrees the shin turns down from the line of the thigh when the vehicle stands.</summary>
    public static float RestingBend => 180 - Corner(ThighLength, ShinLength, Stance.Length()) * MathX.Rad2Deg;

    public Transform Hip { get; }

    /// <summary>Where the foot stands, seen from the hip.</summary>
    public Vector3 Rest { get; }

    /// <param name="foot">Seen from the hip; one that is too near or too far is reached for as well as can be.</param>
    public void Reach(Vector3 foot)
    {
        const float slack = 0.05f;
        float distance = MathX.Clamp(foot.Length(), ShinLength - ThighLength + slack, ShinLength + ThighLength - slack);
        var towards = foot.Normalized();
        var above = Vector3.UnitY.ProjectOnPlane(towards).Normalized();
        var (sine, cosine) = MathF.SinCos(Corner(ThighLength, distance, ShinLength));
        var knee = (towards * cosine + above * sine) * ThighLength;

        _thigh.LocalRotation = Quaternion.LookRotation(knee, above * cosine - towards * sine);
        _shin.LocalPosition = knee;
        _shin.LocalRotation = Quaternion.LookRotation(towards * distance - knee, above);
    }

    /// <summary>The angle between two sides of a triangle, in radians.</summary>
    private static float Corner(float one, float other, float opposite) =>
        MathF.Acos(MathX.Clamp((one * one + other * other - opposite * opposite) / (2 * one * other), -1, 1));
}
