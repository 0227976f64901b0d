using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Defs;

namespace Brakmoor.Client.App;

/// <summary>Sets the frame rate that applies until the player's settings are read.</summary>
public sealed class GraphicsInitializationTask : AutoCompletedTask
{
    protected override void AutoCompletedRun() => ContainerHolder.World.Application.TargetFrameRate = 30;
}

/// <summary>Registers the localization service. English stands in for a language that no font can write.</summary>
public sealed class LocalizationInitializationTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly IDataProvider<LocalizationDefContainer> _Texts = null!;

    protected override void AutoCompletedRun()
    {
        _Container.RegisterCustom(() => _Texts.Data.LocalizationDef);
        var localization = new LocalizationService();
        if (!FontFamily.Inter.CanWrite(localization.Get("Menu/UI/Shop")))
        {
            EngineLog.Warning($"The texts are English, because this system has no font for {localization.CurrentLocale}.");
            localization.CurrentLocale = LocalizationData.DefaultLanguage;
        }

        _Container
            .RegisterInstance<LocalizationData>(localization)
            .RegisterCustom<ILocalization>(() => _Container.Resolve<LocalizationData>());
    }
}

/// <summary>Registers the stats of all parts and vehicles.</summary>
public sealed class StatsServiceInitializationTask : AutoCompletedTask
{
    protected override void AutoCompletedRun()
    {
        var stats = new StatsService();
        ContainerHolder.Container.RegisterInstance<IStatsService>(stats).BuildUp(stats);
    }
}

/// <summary>Creates the audio listener, which persists across scenes.</summary>
public sealed class AudioListenerInitializationTask : AutoCompletedTask
{
    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;

    protected override void AutoCompletedRun()
    {
        var listener = _ResourceLoader.LoadResourceOnScene<AudioListenerController>(Path.AudioListenerPath)
            ?? throw new MissingResourceException(Path.AudioListenerPath);
        listener.World.Scenes.Lasting.Add(listener);
        ContainerHolder.Container.RegisterInstance(listener);
    }
}
