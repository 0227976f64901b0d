using GameServerProtocol.Sources.Extensions;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Something that the player did, which may advance challenges.</summary>
[Record]
public sealed class ChallengeEvent
{
    [Key(0)] public ChallengeType ChallengeType { get; set; }
    [Key(1)] public int Amount { get; set; }
    [Key(2)] public Dictionary<ChallengeParameterType, string>? Parameters { get; set; }

    public override string ToString() => $"ChallengeType {ChallengeType} Amount {Amount} Parameters {Parameters.ToStringInternal()}";
}
