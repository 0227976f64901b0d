using MorvelLib.UniversalSerializer;

namespace S;

/// <summary>Everything that the rules know of one player, as it is saved, sent and hashed.</summary>
[Record]
public sealed class UserProfile
{
    /// <summary>The player's id, as <see cref="Guid.ToByteArray()"/> returns it.</summary>
    [Key(1)] public byte[]? UserId { get; set; }

    [Key(2)] public int CommandSerialNumber { get; set; }

    /// <summary>The state of each module under the module's name. The order of the entries affects the control hash.</summary>
    [Key(3), TextForm(typeof(UserProfileModulesConverter))] public OrderedDictionary<string, byte[]>? ModulesDict { get; set; } = [];

    /// <summary>The layout of the states; older ones are upgraded when an engine is built on them.</summary>
    [Key(4)] public int Version { get; set; }

    [Key(5)] public int SerializationVersion { get; set; }

    [Key(6)] public uint SharedLogicVersion { get; set; }
}
