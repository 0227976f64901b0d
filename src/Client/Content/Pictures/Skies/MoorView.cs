using static Brakmoor.Client.Content.Posters;

namespace Brakmoor.Client.Content;

/// <summary>The moor under a sun or moon, across a whole poster. Clip it to show it through a gate or a window.</summary>
/// <param name="Haze">The colour of the sky at the horizon.</param>
/// <param name="Scale">The size of hills and trees.</param>
internal sealed record MoorView(float Top, float Horizon, Colour Haze, Colour Deep, float Scale = 1)
{
    public void PaintSky(Sketch s, float sunX, float sunY, float sunRadius)
    {
        float middle = MathF.Round((Top + Horizon) / 2);
        var horizon = Colour.Mix(Deep, Haze, .8f);
        s.Box(Left, Top, Width, Height - Top, horizon);
        s.Shade($"M{Left} {Top}H{Right}V{Horizon}H{Left}Z", Deep.Darker(.6f), Deep, horizon);
        s.Stars(Left, Top, Width, middle - Top, count: 130);
        s.Halo(sunX, sunY, sunRadius * 2, Haze);
        s.Disc(sunX, sunY, sunRadius, Haze.Lighter(.5f));
        foreach (var (x, y, length) in new[] { (-2.1f, -.3f, 1.5f), (-1.7f, -.17f, 1f), (.6f, -.62f, 1.3f), (1f, -.49f, 1.4f) })
            s.Box(sunX + x * sunRadius, sunY + y * sunRadius, length * sunRadius, sunRadius / 16, Haze.Fade(.35f), sunRadius / 32);
    }

    public void PaintHills(Sketch s)
    {
        PaintRidge(s, drop: -20, swing: 34, seed: 1, Colour.Mix(Deep, Haze, .3f), treeHeight: 0);
        PaintRidge(s, drop: 34, swing: 18, seed: 5, Deep.Darker(.2f), treeHeight: 44);
        PaintRidge(s, drop: 84, swing: 12, seed: 3, Deep.Darker(.55f), treeHeight: 92);
    }

    private void PaintRidge(Sketch s, float drop, float swing, int seed, Colour colour, float treeHeight)
    {
        var ridge = new Ridge(Left, Right, Horizon + drop * Scale, swing * Scale, 230 * Scale, seed);
        if (treeHeight > 0)
            ridge.PlantWoods(s, colour, treeHeight * Scale);
        s.Fill(ridge.Outline(Height), colour);
    }
}
