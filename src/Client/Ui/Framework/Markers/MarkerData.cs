namespace Brakmoor.Client.Ui.Framework;

/// <summary>What a marker shows. Each kind of marker adds its own fields.</summary>
public class MarkerData
{
    /// <summary>In screen pixels if the provider is on a canvas.</summary>
    public Vector3 WorldPosition { get; set; }
}
