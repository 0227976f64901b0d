using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Engine.Graphics;
using MorvelLib.SharedLogic;

namespace Brakmoor.Client.App;

/// <summary>
/// Sets the other cores to what the start will ask for, while this one opens the window. Everything here is made once and kept,
/// and whoever asks for it earlier waits for it, so the game is the same without: only slower to start.
/// </summary>
public static class Preparations
{
    public static void Begin(ResourceStore resources)
    {
        Aside(() => resources.Load<Texture>(MoorAtDusk.Path));
        Aside(() => _ = (TextStyles.Display, Icons.Sheet));
        Aside(() => resources.Load<DefinitionsContainer>(DefinitionsContainer.Path));
        Aside(() => resources.Create(HangarRoom.Path));
    }

    private static void Aside(Action work) => new Thread(() => Attempt(work)) { IsBackground = true, Name = nameof(Preparations) }.Start();

    /// <summary>What fails here fails again where it is needed, and is dealt with there.</summary>
    private static void Attempt(Action work)
    {
        try
        {
            work();
        }
        catch (Exception exception)
        {
            EngineLog.Warning($"A preparation has failed: {exception.Message}");
        }
    }
}
