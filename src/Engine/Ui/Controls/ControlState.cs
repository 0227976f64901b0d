namespace Brakmoor.Engine.Ui;

/// <summary>The interaction state of a control. A held button is down like a pressed one, but not by the player.</summary>
public enum ControlState { Normal = 0, Highlighted = 1, Pressed = 2, Disabled = 3, Held = 4 }
