namespace Brakmoor.Client.Render;

/// <summary>What a scene does to the colours of its surfaces.</summary>
public sealed class ColorSettings : SceneSettings
{
    /// <summary>Tints every lit surface; mid grey is neutral.</summary>
    public Vector3 SceneAlbedoColor { get; init; } = new(0.5f);

    /// <inheritdoc cref="Look.Mud"/>
    public Vector3 Mud { get; init; } = Look.Daylight.Mud;

    /// <inheritdoc cref="Look.Snow"/>
    public float Snow { get; init; }

    /// <inheritdoc cref="Look.Gravel"/>
    public float Gravel { get; init; } = 1;

    public override Look WriteTo(Look look) => look with { AlbedoTint = SceneAlbedoColor * 2, Mud = Mud, Snow = Snow, Gravel = Gravel };
}
