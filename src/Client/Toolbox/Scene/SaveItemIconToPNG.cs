using System.Collections;
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Client.Toolbox;

/// <summary>A developer tool that renders its models one by one with the main camera and saves a PNG of each in the data folder.</summary>
public sealed class SaveItemIconToPNG(params SceneObject[] models) : Component
{
    public int Width { get; init; } = 512;

    public int Height { get; init; } = 400;

    protected override void OnStart()
    {
        if (World.Stage.MainCamera is { } camera && World.Application.DataFolder is { } folder)
            StartRoutine(SaveAll(camera, folder));
        else
            EngineLog.Error("Icons cannot be saved without a main camera and a data folder.", this);
    }

    private IEnumerator SaveAll(Camera camera, string folder)
    {
        using var target = new RenderTarget(Width, Height);
        foreach (var model in models)
        {
            foreach (var other in models)
                other.IsActive = other == model;

            yield return null;
            camera.Target = target;
            yield return Wait.EndOfFrame;
            camera.Target = null;
            WholeFile.Write(System.IO.Path.Combine(folder, $"{model.Name}.png"), Utils.EncodeToPNG(target), isPrecious: false);
        }
    }
}
