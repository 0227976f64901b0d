namespace Brakmoor.Client.Render;

/// <summary>Writes the <see cref="WindWaveSettings"/> on and below its object to the scene's look.</summary>
public sealed class WindSettings : Component
{
    public void RefreshWaveData()
    {
        if (SceneObject.GetAbove<SceneLight>() is { } light)
            light.Look = light.Look with { WindWaves = [.. SceneObject.AllBelow<WindWaveSettings>().Select(driver => driver.Wave)] };
    }

    protected override void OnEnabled() => RefreshWaveData();

    protected override void OnChildrenChanged() => RefreshWaveData();
}
