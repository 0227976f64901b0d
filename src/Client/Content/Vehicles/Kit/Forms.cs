using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The large forms that vehicles and weapons are made of.</summary>
internal static class Forms
{
    extension(MeshBuilder model)
    {
        /// <summary>Whether the builder is making the coarsest level, which also casts the shadows.</summary>
        public bool IsFar => model.Smallest >= VehicleMeshes.FarSmallest;

        /// <summary>
        /// Whether small moving parts are merged into their parent at this level, where they are not worth a draw call.
        /// </summary>
        public bool IsFolded => model.Smallest >= VehicleMeshes.FoldedSmallest;

        /// <summary>Sets the surface of the next parts.</summary>
        public MeshBuilder Of(Surface surface)
        {
            model.Surface = surface;
            return model;
        }

        /// <inheritdoc cref="Content.Shell"/>
        /// <param name="isRound">Shades it as pressed metal rather than as welded plates.</param>
        public Shell Shell(Vector2[] outline, float halfWidth, float lean = 0, float taper = 0, float cut = 0, bool isRound = false)
        {
            var shell = new Shell(outline, halfWidth, lean, taper, cut);
            float crease = model.Crease;
            model.Crease = isRound ? 58 : 12;
            shell.Build(model);
            model.Crease = crease;
            return shell;
        }

        /// <summary>Extrudes a side outline (z, y) between two x positions.</summary>
        public void Fin(float from, float to, params ReadOnlySpan<Vector2> outline) => model.Extrude(Axis.X, outline, from, to, 0.015f);

        /// <summary>A sheet that is bent along a line of (z, y) points, which runs forwards; it is thickened upwards.</summary>
        public void Arch(float from, float to, float thickness, params Vector2[] line)
        {
            var outer = line.Select((point, i) =>
            {
                var along = (line[Math.Min(i + 1, line.Length - 1)] - line[Math.Max(i - 1, 0)]).Normalized();
                return point + new Vector2(-along.Y, along.X) * thickness;
            });
            model.Fin(from, to, [.. line, .. outer.Reverse()]);
        }

        /// <summary>Revolves a profile of (radius, z) points, back to front, about a line that runs along the model.</summary>
        public void Spindle(float x, float y, params Vector2[] profile)
        {
            using (model.At(x, y, 0, pitch: 90))
                model.Lathe(profile, 0.008f);
        }

        /// <summary>A tube that belongs to the silhouette: from afar it is square and a little thicker, but never left out.</summary>
        public void Rail(float radius, params ReadOnlySpan<Vector3> path)
        {
            float smallest = model.Smallest;
            int sides = model.IsFolded ? 4 : 0;
            model.Smallest = 0;
            model.Bar(radius + smallest * 0.08f, sides, path);
            model.Smallest = smallest;
        }

        /// <summary>A cone from a foot to a tip: a tooth, a spike, a thorn.</summary>
        public void Spike(Vector3 foot, Vector3 tip, float radius) => model.Horn(radius, foot, tip);

        /// <summary>A bent cone through points, from its foot to its tip.</summary>
        public void Horn(float radius, params Vector3[] path)
        {
            int sides = model.IsFar ? 4 : 6;
            float crease = model.Crease;
            var across = new Vector3(0.3f, 0.5f, 0.8f);
            List<Vector3[]> rings = [];
            for (int i = 0; i < path.Length; i++)
            {
                var along = (path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)]).Normalized();
                across = across.ProjectOnPlane(along).Normalized();
                var spoke = across * radius * (1 - 0.92f * MathF.Pow(i / (path.Length - 1f), 1.6f));
                var centre = path[i];
                var turns = Enumerable.Range(0, sides).Select(side => Quaternion.AngleAxis(360f * side / sides, along));
                rings.Add([.. turns.Select(turn => centre + turn.Rotate(spoke))]);
            }
            model.Crease = 70;
            model.Loft(rings, 0);
            model.Crease = crease;
        }

        /// <summary>Repeats a part, rotated in even steps about an axis through the origin.</summary>
        public void Around(Axis axis, int count, Action part, float start = 0)
        {
            for (int i = 0; i < count; i++)
            {
                float angle = start + 360f * i / count;
                using (model.At(0, 0, 0, axis == Axis.X ? angle : 0, axis == Axis.Y ? angle : 0, axis == Axis.Z ? angle : 0))
                    part();
            }
        }
    }

    /// <summary>Evenly spaced values, including the first and the last.</summary>
    public static IEnumerable<float> Steps(float first, float last, int count) =>
        Enumerable.Range(0, count).Select(i => count == 1 ? first : float.Lerp(first, last, i / (count - 1f)));

    /// <summary>Points on a circle between two angles in degrees, measured from +x towards +y.</summary>
    public static IEnumerable<Vector2> Arc(Vector2 centre, float radius, float from, float to, int count) =>
        Steps(from / 180, to / 180, count).Select(turn => centre + new Vector2(float.CosPi(turn), float.SinPi(turn)) * radius);
}
