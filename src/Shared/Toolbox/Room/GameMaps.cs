/*
 * Numbers the battle maps with byte constants, usable in switch cases.
 */
namespace GameServerProtocol.Sources.Data;

/// <summary>The battle maps.</summary>
public static class GameMaps
{
    public const byte Town = 0;
    public const byte Barrens = 1;
}
