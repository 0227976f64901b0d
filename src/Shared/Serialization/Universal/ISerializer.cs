namespace MorvelLib.UniversalSerializer;

/// <summary>The form in which the rules write commands, module states and the profile.</summary>
public interface ISerializer
{
    byte[] Serialize<T>(T? obj);

    T? Deserialize<T>(byte[] bytes);

    object? Deserialize(Type type, byte[] bytes);
}
