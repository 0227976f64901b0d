namespace Brakmoor.Services.Hosting;

/// <summary>The log of the services when they run alone.</summary>
internal sealed class ConsoleLogger(TimeProvider time) : ILogger
{
    public void Log(object? message) => Write("Info", message);

    public void LogWarning(object? message) => Write("Warning", message);

    public void LogError(object? message) => Write("Error", message);

    /// <summary>A full disk must not stop the services, so a line that cannot be written is lost.</summary>
    public static void WriteLine(string line)
    {
        try
        {
            Console.WriteLine(line);
        }
        catch (IOException)
        {
        }
    }

    private void Write(string severity, object? message) =>
        WriteLine($"{time.GetUtcNow():yyyy-MM-dd HH:mm:ss.fff} {severity,-7} {message}");
}
