namespace Brakmoor.Client.Content;

/// <summary>A rectangle on a ship's floor plan: x runs from port to starboard, z from aft to fore.</summary>
public readonly record struct Area(float Port, float Starboard, float Aft, float Fore)
{
    public float Width => Starboard - Port;
    public float Length => Fore - Aft;
    public float X => (Port + Starboard) / 2;
    public float Z => (Aft + Fore) / 2;

    public Area Mirrored() => new(Port, Starboard, -Fore, -Aft);

    public bool Contains(float x, float z) => x > Port && x < Starboard && z > Aft && z < Fore;

    /// <summary>Returns the distance to the edge; 0 inside.</summary>
    public float DistanceTo(float x, float z) =>
        Vector2.Distance(new(x, z), new(MathX.Clamp(x, Port, Starboard), MathX.Clamp(z, Aft, Fore)));

    /// <summary>Starts at the aft port corner and runs clockwise, as seen from above.</summary>
    public Vector3[] Corners(float y) => [new(Port, y, Aft), new(Port, y, Fore), new(Starboard, y, Fore), new(Starboard, y, Aft)];
}
