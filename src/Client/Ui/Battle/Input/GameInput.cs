namespace Brakmoor.Client.Ui.Battle;

/// <summary>The controls of a battle. Whoever shows them registers it in the container.</summary>
public sealed class GameInput : Component
{
    public required ScreenInputWidget ScreenInputWidget { get; init; }
}
