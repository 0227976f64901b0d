namespace Brakmoor.Engine.Ui;

/// <summary>The direction in which an image fills as its amount grows. Radial fills start at the top.</summary>
public enum Fill { FromLeft, FromRight, FromBottom, FromTop, Clockwise, CounterClockwise }
