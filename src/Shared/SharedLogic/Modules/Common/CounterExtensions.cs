namespace MorvelLib.SharedLogic.Modules;

/// <summary>Arithmetic for saved counters, which must never wrap around.</summary>
internal static class CounterExtensions
{
    public static int AddSaturating(this int counter, int amount) => int.CreateSaturating((long)counter + amount);

    public static bool HasRoomFor(this long count, int amount) => count + amount <= int.MaxValue;
}
