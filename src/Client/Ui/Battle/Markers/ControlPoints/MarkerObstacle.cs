namespace Brakmoor.Client.Ui.Battle;

/// <summary>Attached to a notice near the top of the screen; control point markers stay below it while it is shown.</summary>
public sealed class MarkerObstacle : Component
{
    private Shown? _shown;

    protected override void OnEnabled() => (_shown ??= ContainerHolder.StateOf<Shown>()).Boxes.Add((Box)Transform);

    protected override void OnDisabled() => _shown?.Boxes.Remove((Box)Transform);

    /// <summary>All obstacles that are on the screen now.</summary>
    public sealed class Shown
    {
        internal List<Box> Boxes { get; } = [];

        /// <summary>Returns how far an area of a canvas must move down to clear all obstacles.</summary>
        public float WayDown(Box canvas, Rect area)
        {
            float way = 0;
            foreach (var box in Boxes)
            {
                var obstacle = box.ScreenRect;
                var lowerLeft = canvas.ToLocal(new Vector2(obstacle.Left, obstacle.Bottom));
                var lowerRight = canvas.ToLocal(new Vector2(obstacle.Right, obstacle.Bottom));
                if (lowerLeft.X < area.Right && lowerRight.X > area.Left)
                    way = Math.Max(way, area.Top - lowerLeft.Y);
            }

            return way;
        }
    }
}
