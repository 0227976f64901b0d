using System.Text;

namespace MorvelLib.Log.Sources;

/// <summary>The lines of one category, which can be dumped into a file below the player's data folder.</summary>
public sealed class Log(string logCategory)
{
    public string Separator => "-----------|------------|------------";

    public LogData Data { get; } = new();

    /// <summary>Messages are not recorded in a shipped game; only what is written to <see cref="Data"/> is.</summary>
    public void Message(string message) { }

    public string GetPathToLogFolder() =>
        System.IO.Path.Combine(ContainerHolder.World.Application.DataFolder ?? "", "Logs", logCategory)
        + System.IO.Path.DirectorySeparatorChar;

    /// <summary>Writes and clears the buffer. It is kept if the folder cannot be created.</summary>
    public void Dump()
    {
        if (Data.IsEmpty())
            return;

        string folder = GetPathToLogFolder();
        if (!Attempt(() => Directory.CreateDirectory(folder), "Can't dump log: "))
            return;

        var now = ContainerHolder.Container.Require<TimeProvider>().GetLocalNow();
        Data.AddHeader($"{"Frame",-10} | {"Time",-10} | Message\n{Separator}");
        byte[] bytes = Encoding.UTF8.GetBytes(Data.GetData());
        Attempt(() => WholeFile.Write($"{folder}{logCategory}_{now:yyMMdd_HHmmss}.txt", bytes), "Failed to write log info: ");
        Data.Clear();
    }

    private static bool Attempt(Action fileWork, string failure)
    {
        try
        {
            fileWork();
            return true;
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            EngineLog.Error(failure + exception.Message);
            return false;
        }
    }
}
