namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Compact network encodings of positions, rotations and directions.</summary>
public static class NetworkUtils
{
    /// <summary>No map reaches farther from the origin (m).</summary>
    public const float MaxMapSize = 300;

    /// <summary>No turret tilts farther (degrees).</summary>
    public const float MaxPartialAngle = 45;

    private const float HalfTurn = 180;

    /// <summary>A value from −1 to 1, rounded down: 0 comes back as −0.004.</summary>
    public static void EncodeFactor(float value, out byte encoded) => encoded = (byte)ToByteScale(MathX.Clamp(value, -1, 1));

    public static float DecodeFactor(byte encoded) => encoded / (float)byte.MaxValue * 2 - 1;

    public static void EncodePositionData(Vector3 position, out short x, out short y, out short z, float maxMapSize = MaxMapSize)
    {
        var share = position / maxMapSize;
        var clamped = Vector3.Clamp(share, -Vector3.One, Vector3.One);
        if (Vector3.DistanceSquared(share, clamped) >= 1e-10f)
            EngineLog.Error("Position is out of range");

        x = ToShort(clamped.X);
        y = ToShort(clamped.Y);
        z = ToShort(clamped.Z);
    }

    public static Vector3 DecodePositionData(short x, short y, short z, float maxMapSize = MaxMapSize) =>
        new Vector3(x, y, z) / short.MaxValue * maxMapSize;

    /// <summary>Encodes the heading only.</summary>
    public static void EncodeRotationData(Quaternion rotation, out short alpha) =>
        alpha = ToShort(MathX.WrapAngle(rotation.EulerAngles().Y) / HalfTurn);

    public static Quaternion DecodeRotationData(short alpha) => Quaternion.Yaw(DecodeHeading(alpha));

    /// <summary>Heading and pitch.</summary>
    public static void EncodeRotationData(Quaternion rotation, out short alpha, out byte beta, float maxPartialAngle = MaxPartialAngle)
    {
        EncodeRotationData(rotation, out alpha);
        beta = (byte)MathF.Round(ToByteScale(MathX.Clamp(MathX.WrapAngle(rotation.EulerAngles().X) / maxPartialAngle, -1, 1)));
    }

    public static Quaternion DecodeRotationData(short alpha, byte beta, float maxPartialAngle = MaxPartialAngle) =>
        Quaternion.Euler(DecodeFactor(beta) * maxPartialAngle, DecodeHeading(alpha), 0);

    /// <summary>Heading and pitch, the heading only to a degree and a half.</summary>
    public static void EncodeRotationData(Quaternion rotation, out byte alpha, out byte beta, float maxPartialAngle = MaxPartialAngle)
    {
        EncodeRotationData(rotation, out short _, out beta, maxPartialAngle);
        alpha = (byte)MathF.Round(ToByteScale(MathX.WrapAngle(rotation.EulerAngles().Y) / HalfTurn));
    }

    public static Quaternion DecodeRotationData(byte alpha, byte beta, float maxPartialAngle = MaxPartialAngle) =>
        Quaternion.Euler(DecodeFactor(beta) * maxPartialAngle, DecodeFactor(alpha) * HalfTurn, 0);

    /// <summary>Returns the index of the sphere distribution point closest to this direction.</summary>
    public static byte EncodeNormalizedVector(Vector3 vector) => (byte)SphereDistributionConfig.Instance.IndexOf(vector);

    /// <summary>Returns zero for an out-of-range index, which a peer may send.</summary>
    public static Vector3 DecodeNormalizedVector(byte index) =>
        SphereDistributionConfig.Instance.GlobalPointArray is var points && index < points.Count ? points[index] : Vector3.Zero;

    private static short ToShort(float share) => (short)MathF.Round(share * short.MaxValue);

    private static float ToByteScale(float share) => (share + 1) * 0.5f * byte.MaxValue;

    private static float DecodeHeading(short alpha) => alpha / (float)short.MaxValue * HalfTurn;
}
