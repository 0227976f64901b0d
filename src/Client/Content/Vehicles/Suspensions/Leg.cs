using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content;

/// <summary>Two-bone inverse kinematics for one leg. Thigh and shin hang from the hip and point along their z axes.</summary>
internal sealed class Leg
{
    public const float ThighLength = 1, ShinLength = 1.6f;

    /// <summary>The offset from a right front hip to its foot at rest.</summary>
    private static readonly Vector3 Stance = new(1.05f, -Frame.LegsRideHeight - Frame.Axles(SuspensionType.suspension_legs)[0].Y, 0.6f);

    private readonly Transform _thigh, _shin;

    public Leg(Transform hip, Transform thigh, Transform shin)
    {
        Hip = hip;
        _thigh = thigh;
        _shin = shin;
        Rest = Stance * new Vector3(MathF.Sign(hip.LocalPosition.X), 1, MathF.Sign(hip.LocalPosition.Z));
        Reach(Rest);
    }

    /// <summary>The angle in degrees between thigh and shin at rest.</summary>
    public static float RestingBend => 180 - Corner(ThighLength, ShinLength, Stance.Length()) * MathX.Rad2Deg;

    public Transform Hip { get; }

    /// <summary>The foot's position relative to the hip.</summary>
    public Vector3 Rest { get; }

    /// <param name="foot">Relative to the hip. A target that is out of reach is approached as closely as possible.</param>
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
