using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>The timber yard's particle effects: smoke, wheel dust, and seeds that drift in the sun.</summary>
internal static class LumberMillEffects
{
    /// <summary>Rises over each burner and marks the bases from a distance.</summary>
    public static IEnumerable<SceneObject> BurnerSmoke()
    {
        foreach (var (at, _) in LumberMillPlan.Map.Props.Where(placed => placed.Prop is Burner))
        {
            var smoke = Smoke(0, size: 4, speed: 2, life: 7, Haze.Fade(0.32f)).Steadily(3);
            smoke.Acceleration = new(2.5f, 8, 1.2f);
            yield return new SceneObject("Smoke") { At = LumberMillPlan.Map.Land.On(at.X, at.Z, Burner.Height), Components = [smoke] };
        }
    }

    [Catalogue]
    private static void AddEffects(ResourceStore store) => MapEffects.Add(
        store, SceneType.LumberMill, dust: new Colour(0xe6d3b0), clods: Earth,
        weather: () => [MapEffects.Motes(new Colour(0xfff2cf).Fade(0.7f), wind: new(0.25f, -0.03f, 0.12f), rate: 16)]);
}
