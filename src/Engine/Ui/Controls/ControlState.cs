namespace Brakmoor.Engine.Ui;

/// <summary>The interaction state of a control.</summary>
public enum ControlState { Normal = 0, Highlighted = 1, Pressed = 2, Disabled = 3 }
