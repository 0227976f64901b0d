using System.Text;

namespace Brakmoor.Engine.Resources;

/// <summary>The contents of a file that ships with the game.</summary>
public sealed class FileAsset(string name, byte[] bytes)
{
    /// <summary>Without folder and extension.</summary>
    public string Name => name;

    public byte[] Bytes => bytes;

    public string Text => Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
}
