using System.Collections;
using Brakmoor.Engine.Graphics;

namespace MorvelLib.UI;

/// <summary>Loads the picture files that ship beside the program.</summary>
internal static class PackagedPicture
{
    /// <summary>A routine that calls back with the picture, or logs that it cannot be read.</summary>
    public static IEnumerator Load(World world, string fileName, Action<Texture> onLoaded)
    {
        var file = world.Resources.LoadAsync<FileAsset>(System.IO.Path.ChangeExtension(fileName, null));
        while (!file.IsDone)
            yield return null;

        if (file.Result is { } found && Texture.FromEncoded(found.Bytes) is { } picture)
            onLoaded(picture);
        else
            EngineLog.Error($"The picture {fileName} cannot be read.");
    }
}
