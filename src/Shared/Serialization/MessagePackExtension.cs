using System.Diagnostics.CodeAnalysis;

namespace ServerShared;

/// <summary>Copies of records.</summary>
public static class MessagePackExtension
{
    /// <summary>A deep copy of all keyed members.</summary>
    [return: NotNullIfNotNull(nameof(record))]
    public static T? Clone<T>(this T? record) => RecordSerializer.Deserialize<T>(RecordSerializer.Serialize(record));
}
