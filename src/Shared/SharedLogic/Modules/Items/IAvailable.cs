namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row that designers switch on with "TRUE" or with the day of its release, written day/month/year.</summary>
public interface IAvailable
{
    string Available { get; }
}
