namespace MorvelLib.ClientConfig;

/// <summary>The room server of one region.</summary>
/// <param name="Uri">Its host name.</param>
public sealed record PhotonServerDescription(string Name, string Uri, int Port)
{
    public override string ToString() => Uri;
}
