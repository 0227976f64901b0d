using System.Collections;
using Brakmoor.Engine.Graphics;

namespace MorvelLib.UI;

/// <summary>Loads a list of packaged pictures, one after another, and keeps them for <see cref="RawImageLoader"/>.</summary>
public sealed class TexturePreloader(params string[] assetNames) : Component
{
    /// <summary>The first preloader of the game, or null.</summary>
    public static TexturePreloader? Instance => OnlyInstance<TexturePreloader>.Value;

    public Dictionary<string, Texture> TexturesCache { get; } = [];

    public Texture? GetTexture(string assetName) => TexturesCache.GetValueOrDefault(assetName);

    protected override void OnCreated()
    {
        OnlyInstance<TexturePreloader>.Value ??= this;
        World.Scenes.Lasting.Add(this);
    }

    protected override void OnStart() => StartRoutine(Preload());

    private IEnumerator Preload()
    {
        foreach (string name in assetNames)
            yield return PackagedPicture.Load(World, name, picture => TexturesCache.TryAdd(name, picture));
    }
}
