namespace Brakmoor.Client.Content;

/// <summary>How a chassis covers its running gear.</summary>
public enum Guards
{
    None,

    /// <summary>A small blade over each wheel, and pods between them.</summary>
    Blades,

    /// <summary>The body's sides come down between square, flared arches.</summary>
    Flares,

    /// <summary>Round wings with running boards.</summary>
    Wings,

    /// <summary>A lorry's bent sheets, with tanks between them.</summary>
    Sheets,

    /// <summary>Armour that hangs outside.</summary>
    Skirts,
}
