using Brakmoor.Client.Match;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Synchronises the heading and pitch of an object that has its own network view.</summary>
public sealed class NetworkRotationController : Component, INetworkObserved
{
    /// <summary>Null on the owner's client, which writes it.</summary>
    private Quaternion? _TargetRotaion;

    public void Write(StateStream stream)
    {
        _TargetRotaion = null;
        NetworkUtils.EncodeRotationData(Transform.Rotation, out short heading, out byte pitch);
        stream.Write(heading);
        stream.Write(pitch);
    }

    public void Read(StateStream stream, int sentAt) =>
        _TargetRotaion = NetworkUtils.DecodeRotationData(stream.ReadInt16(), stream.ReadByte());

    protected override void OnUpdate()
    {
        if (_TargetRotaion is { } rotation)
            Transform.Rotation = rotation;
    }
}
