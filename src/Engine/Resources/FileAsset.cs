using System.Text;

namespace Brakmoor.Engine.Resources;

/// <summary>The contents of a file that ships with the game.</summary>
public sealed class FileAsset(byte[] bytes)
{
    public byte[] Bytes => bytes;

    public string Text => Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
}
