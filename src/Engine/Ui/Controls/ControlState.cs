namespace Brakmoor.Engine.Ui;

/// <summary>How a control stands to the pointer.</summary>
public enum ControlState { Normal = 0, Highlighted = 1, Pressed = 2, Disabled = 3 }
