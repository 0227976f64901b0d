using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Copies the player's saved records before they are handed out, so that nobody can change the save through them.</summary>
internal static class StateCopy
{
    public static T Copy<T>(this T part) where T : EquipmentState => (T)part.Clone();

    /// <summary>For records that hold others. It takes longer.</summary>
    public static T DeepCopy<T>(this T state) where T : class => RecordSerializer.Deserialize<T>(RecordSerializer.Serialize(state))!;
}
