using Brakmoor.Engine.Navigation;

namespace Brakmoor.Client.Core;

/// <summary>The part of <see cref="Utils"/> that measures navigation paths.</summary>
public static class PathUtils
{
    extension(Utils)
    {
        /// <summary>Returns -1 for a path that does not reach its target.</summary>
        public static float GetLength(NavPath path)
        {
            if (!IsWhole(path))
                return -1;

            float length = 0f;
            for (int index = 1; index < path.Corners.Count; index++)
                length += Vector3.Distance(path.Corners[index - 1], path.Corners[index]);

            return length;
        }

        /// <summary>The point this far along a path, at most its end; zero for a path that does not reach its target.</summary>
        public static Vector3 TraceDistance(NavPath path, float distance)
        {
            if (!IsWhole(path))
                return Vector3.Zero;

            for (int index = 1; index < path.Corners.Count; index++)
            {
                var (from, to) = (path.Corners[index - 1], path.Corners[index]);
                float length = Vector3.Distance(from, to);
                if (distance <= length)
                    return Vector3.LerpClamped(from, to, distance / length);

                distance -= length;
            }

            return path.Corners[^1];
        }
    }

    private static bool IsWhole(NavPath path) => path is { Status: PathStatus.Complete, Corners.Count: >= 2 };
}
