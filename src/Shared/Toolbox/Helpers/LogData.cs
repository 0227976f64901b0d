using System.Text;

namespace MorvelLib.Log.Sources;

/// <summary>The text of a log that waits to be written out.</summary>
public sealed class LogData
{
    private readonly StringBuilder _data = new();

    public void AddHeader(string header) => _data.Insert(0, header + '\n');

    public void Write(string message) => _data.Append(message);

    public void WriteLine(string message) => _data.Append(message).Append('\n');

    public string GetData() => _data.ToString();

    public void Clear() => _data.Clear();

    public bool IsEmpty() => _data.Length == 0;
}
