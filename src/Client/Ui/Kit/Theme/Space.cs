namespace Brakmoor.Client.Ui.Kit;

/// <summary>The steps of the grid. Properties, so that a running game takes over a change.</summary>
public static class Space
{
    /// <summary>Inside a group: icon and text, line and line.</summary>
    public static float Inner => 8;

    /// <summary>Between parts.</summary>
    public static float Part => 16;

    /// <summary>From the edge of a panel to what stands on it.</summary>
    public static float Panel => 32;

    /// <summary>From the edge of the screen.</summary>
    public static float Edge => 48;
}
