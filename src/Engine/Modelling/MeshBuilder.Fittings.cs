namespace Brakmoor.Engine.Modelling;

// Repeated small parts that make a surface look built.
public sealed partial class MeshBuilder
{
    private static readonly Surface Opening = new(0x24262a, Gloss: 0.3f, Metal: 0.2f, Wear: 0.35f);

    /// <summary>A row of bolt heads on a face that looks along an axis.</summary>
    public void Bolts(Axis axis, Vector3 from, Vector3 to, int count, float radius = 0.018f)
    {
        for (int i = 0; i < count; i++)
        {
            var bolt = count == 1 ? from : Vector3.Lerp(from, to, i / (count - 1f));
            Drum(axis, bolt.X, bolt.Y, bolt.Z, radius, radius * 1.2f, radius * 0.3f, sides: 6);
        }
    }

    /// <summary>A dark opening with slats that looks along an axis.</summary>
    public void Vent(Axis axis, float x, float y, float z, float width, float height, int slats, Surface slat)
    {
        var kept = Surface;
        using (At(x, y, z, axis == Axis.Y ? -90 : 0, axis == Axis.X ? 90 : 0))
        {
            Surface = Opening;
            Box(0, 0, 0, width, height, 0.03f, 0.006f);
            Surface = slat;
            for (int i = 0; i < slats; i++)
            {
                using (At(0, height * ((i + 0.5f) / slats - 0.5f), 0.015f, pitch: 35))
                    Box(0, 0, 0, width * 0.92f, height / slats * 0.62f, 0.012f, 0.004f);
            }
        }
        Surface = kept;
    }

    /// <summary>
    /// A track that can run: equal links around a closed loop of (z, y) points, whose lower run is listed from back to front.
    /// A link is built around the origin with z along the loop and y inwards. The material's offset for the side that the
    /// track lies on moves it: as the offset grows by 1, every link takes its neighbour's place, as when driving forward.
    /// </summary>
    /// <param name="pitch">About how far one link is from the next; at most half a metre.</param>
    /// <returns>The exact distance from link to link.</returns>
    public float Track(float x, ReadOnlySpan<Vector2> loop, float pitch, Action<MeshBuilder> link)
    {
        var model = new MeshBuilder { Smallest = Smallest / _scale, Surface = Surface, Crease = Crease, Grain = Grain };
        link(model);

        float length = 0;
        for (int i = 0; i < loop.Length; i++)
            length += Vector2.Distance(loop[i], loop[(i + 1) % loop.Length]);
        int links = (int)MathF.Ceiling(length / pitch);
        var side = Vector3.Transform(new Vector3(x, 0, 0), _place).X < 0 ? TrackSide.Left : TrackSide.Right;
        for (int i = 0; i < links; i++)
        {
            var here = PlaceOnLoop(x, loop, length * i / links) * _place;
            var next = PlaceOnLoop(x, loop, length * ((i + links - 1) % links) / links) * _place;
            int first = Mesh.Vertices.Count;
            Mesh.Append(model.Mesh, here);
            for (int corner = 0; corner < model.Mesh.Vertices.Count; corner++)
            {
                var placed = Mesh.Vertices[first + corner];
                var travel = Vector3.Transform(model.Mesh.Vertices[corner].Position, next) - placed.Position;
                Mesh.Vertices[first + corner] = placed with { Track = side, Travel = travel };
            }
        }
        return length / links * _scale;
    }

    private static Matrix4x4 PlaceOnLoop(float x, ReadOnlySpan<Vector2> loop, float distance)
    {
        int corner = 0;
        for (; corner < loop.Length - 1 && distance > Vector2.Distance(loop[corner], loop[corner + 1]); corner++)
            distance -= Vector2.Distance(loop[corner], loop[corner + 1]);

        var along = (loop[(corner + 1) % loop.Length] - loop[corner]).Normalized();
        var point = loop[corner] + along * distance;
        return Matrix4x4.CreateRotationX(-MathF.Atan2(along.Y, along.X)) * Matrix4x4.CreateTranslation(x, point.Y, point.X);
    }
}
