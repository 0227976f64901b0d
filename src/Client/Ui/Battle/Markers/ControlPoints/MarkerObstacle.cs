namespace Brakmoor.Client.Ui.Battle;

/// <summary>Stands on a notice near the top of the screen: while that is shown, the markers of control points keep below it.</summary>
public sealed class MarkerObstacle : Component
{
    private Shown? _shown;

    protected override void OnEnabled() => (_shown ??= ContainerHolder.StateOf<Shown>()).Boxes.Add((Box)Transform);

    protected override void OnDisabled() => _shown?.Boxes.Remove((Box)Transform);

    /// <summary>All obstacles that are on the screen now.</summary>
    public sealed class Shown
    {
        internal List<Box> Boxes { get; } = [];

        /// <summary>How far an area of a canvas has to come down, so that none of them stands on it or below it.</summary>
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
