namespace Brakmoor.Engine.Ui;

/// <summary>How heavy the letters are.</summary>
public enum Weight { Regular = 400, Medium = 500, SemiBold = 600, Bold = 700 }
