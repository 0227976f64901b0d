namespace Brakmoor.Client.Render.Cameras;

/// <summary>How a target wants to be followed.</summary>
public enum CameraBehaviourType
{
    None = 0,
    Vehicle = 1,
    Manual = 2,
}
