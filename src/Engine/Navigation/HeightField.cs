namespace Brakmoor.Engine.Navigation;

/// <summary>Ground heights of one sheet of the mesh, in centimetres at whole steps of a square grid.</summary>
internal sealed record HeightField(Vector2 Corner, float Spacing, int Width)
{
    public readonly short[] Heights = new short[Width * Width];

    public float At(Vector2 place) => Sample(place, out _, out _);

    public Vector3 NormalAt(Vector2 place)
    {
        Sample(place, out float alongX, out float alongZ);
        return new Vector3(-alongX, 1, -alongZ).Normalized();
    }

    private float Sample(Vector2 place, out float alongX, out float alongZ)
    {
        var at = (place - Corner) / Spacing;
        int column = Math.Clamp((int)at.X, 0, Width - 2), row = Math.Clamp((int)at.Y, 0, Width - 2);
        int i = row * Width + column;
        float a = Heights[i] * 0.01f, b = Heights[i + 1] * 0.01f, c = Heights[i + Width] * 0.01f, d = Heights[i + Width + 1] * 0.01f;
        float x = at.X - column, z = at.Y - row;
        alongX = float.Lerp(b - a, d - c, z) / Spacing;
        alongZ = float.Lerp(c - a, d - b, x) / Spacing;
        return float.Lerp(float.Lerp(a, b, x), float.Lerp(c, d, x), z);
    }
}
