namespace Brakmoor.Client.Render.Cameras;

/// <summary>The losses of colour that have several causes. Each takes its share of what the others leave.</summary>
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

    /// <summary>Sets the loss of one cause; 0 ends it.</summary>
    public void ApplyDesaturation(string key, float value)
    {
        if (value > 0)
            _DesaturationComponents[key] = 1 - MathF.Min(value, 1);
        else
            _DesaturationComponents.Remove(key);
    }

    public void Flush() => _DesaturationComponents.Clear();
}
