namespace Brakmoor.Client.Render.Cameras;

/// <summary>Combines desaturation from several sources. Each removes its share of the colour that the others leave.</summary>
public sealed class CameraDesaturation
{
    private readonly Dictionary<string, float> _DesaturationComponents = [];

    /// <summary>0 is full colour, 1 is grey.</summary>
    public float DesaturationValue
    {
        get
        {
            float left = 1;
            foreach (float factor in _DesaturationComponents.Values)
                left *= factor;
            return 1 - left;
        }
    }

    /// <summary>Sets one source's desaturation; 0 removes the source.</summary>
    public void ApplyDesaturation(string key, float value)
    {
        if (value > 0)
            _DesaturationComponents[key] = 1 - MathF.Min(value, 1);
        else
            _DesaturationComponents.Remove(key);
    }

    public void Flush() => _DesaturationComponents.Clear();
}
