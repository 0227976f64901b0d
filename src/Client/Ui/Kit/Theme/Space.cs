namespace Brakmoor.Client.Ui.Kit;

/// <summary>The spacing scale. These are properties so that hot reload picks up changes.</summary>
public static class Space
{
    /// <summary>Inside a group: icon and text, line and line.</summary>
    public static float Inner => 8;

    /// <summary>Between parts.</summary>
    public static float Part => 16;

    /// <summary>From the edge of a panel to its content.</summary>
    public static float Panel => 32;

    /// <summary>From the edge of the screen.</summary>
    public static float Edge => 48;
}
