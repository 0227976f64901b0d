namespace Brakmoor.Engine.Ui;

/// <summary>The way in which an image appears as its amount grows. The round ones begin at the top.</summary>
public enum Fill { FromLeft, FromRight, FromBottom, FromTop, Clockwise, CounterClockwise }
