namespace Brakmoor.Engine.Ui;

/// <summary>The case in which a text is drawn.</summary>
public enum CapsMode
{
    /// <summary>As it is written.</summary>
    None = 0,
    Upper = 1,
    Lower = 2,
}
