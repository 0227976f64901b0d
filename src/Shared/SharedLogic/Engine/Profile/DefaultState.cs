using S;

namespace MorvelLib.SharedLogicBase;

/// <summary>A profile that holds nothing but its player's id, at version 0.</summary>
public static class DefaultState
{
    public static UserProfile CreateDefaultState(Guid userId) => new() { UserId = userId.ToByteArray() };
}
