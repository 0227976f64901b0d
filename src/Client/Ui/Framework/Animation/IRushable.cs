namespace Brakmoor.Client.Ui.Framework;

/// <summary>A sequence of animations that the player may hurry.</summary>
public interface IRushable
{
    bool isRushed { get; }

    void Rush();
}
