/*
 * Wires up the services that the interface takes from the shared container, then shows one screen
 * as its single panel. Start registers plain instances first, then loads the services in order,
 * and finally adds a UI manager to the world. The container must already exist when Start is
 * called.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Client.Ui.Framework;
using EngineDI;
using GameServerProtocol.Sources.SignalBus;
using MorvelLib.SharedLogic;

namespace Brakmoor.Playground.Ui;

/// <summary>Starts what the game's interface needs: texts, windows and the back button, as in the menu.</summary>
internal static class UiServices
{
    /// <summary>
    /// Looked up on each call, so it works once Start has loaded the service.
    /// </summary>
    public static UIWindowsService Windows => ContainerHolder.Container.Require<UIWindowsService>();

    /// <param name="screen">Becomes the one panel.</param>
    public static void Start(World world, Element screen)
    {
        var container = ContainerHolder.Container
            .RegisterInstance(new SignalBus())
            .RegisterInstance(DefinitionsLoader.LoadShippedTexts().LocalizationDef)
            .RegisterInstance<ISceneStatus>(new InMenu())
            .RegisterSingleton<UILockerService>()
            .RegisterEngineSingletonLazyOrNot<EngineEventProvider>();
        container.RegisterInstance<ILocalization>(new LocalizationService());
        container.RegisterAndLoadNewService<ResourceCaches>();
        container.RegisterAndLoadNewService<UIWindowsService>();
        container.RegisterAndLoadNewService<LeaveGameQuestion>();
        container.RegisterAndLoadNewService<UINavigationService>();

        // The default panel is found by name, so DefaultPanel must stay the type name of the panel
        // in the list.
        var manager = new UIManager { DefaultPanel = nameof(OnlyPanel), Panels = [new OnlyPanel { Children = [screen] }] };
        container.RegisterAndLoadService(world.Add(manager)).Initialize(null);
    }

    private sealed class OnlyPanel : RegisteredPanel
    {
        public override bool SupportsEscapeExit => true;
    }

    /// <summary>
    /// Fixed answers that keep the services in their menu behaviour, since no scene is ever loaded
    /// here.
    /// </summary>
    private sealed class InMenu : ISceneStatus
    {
        public SceneType CurrentScene => SceneType.Menu;
        public bool IsLoading => false;
        public bool IsGameScene => false;
    }
}
