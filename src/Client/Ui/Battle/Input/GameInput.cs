using Brakmoor.Client.Features;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The controls of a battle. Whoever shows them registers it in the container.</summary>
public sealed class GameInput : Component
{
    [Dependency] private readonly SettingsService _SettingsService = null!;

    public required ScreenInputWidget ScreenInputWidget { get; init; }

    /// <summary>Null in scenes without weapons.</summary>
    public WeaponsWidget? WeaponsWidget { get; init; }

    /// <summary>Null in scenes without abilities.</summary>
    public AbilitiesWidget? AbilitiesWidget { get; init; }

    /// <summary>One per steering scheme.</summary>
    public IReadOnlyList<Joystick> MovementJoysticks { get; init; } = [];

    /// <summary>Null until one is chosen, or if the settings name one that does not exist.</summary>
    public Joystick? ActiveMovementJoystick { get; private set; }

    public void SetMovementJoystick(int id)
    {
        ActiveMovementJoystick = MovementJoysticks.FirstOrDefault(joystick => joystick.Id == id);
        ActiveMovementJoystick?.Processor.EnableAssist = _SettingsService.Settings.MoveAssistEnabled.AppliedValue;
        foreach (var joystick in MovementJoysticks)
            joystick.SceneObject.IsActive = joystick == ActiveMovementJoystick;
    }
}
