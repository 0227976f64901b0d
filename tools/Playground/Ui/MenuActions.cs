using Brakmoor.Client.Signals;
using Brakmoor.Testing;
using GameServerProtocol.Sources.SignalBus;

namespace Brakmoor.Playground.Ui;

/// <summary>What the tours of the menu do again and again.</summary>
internal static class MenuActions
{
    extension(RunningGame game)
    {
        /// <summary>Returns the only component of a type.</summary>
        public T The<T>() where T : Component => game.World.FindAll<T>().Single();

        public void Fire<T>(T signal) where T : struct => game.Get<SignalBus>().FireSignal(signal);

        public void OpenPanel(string name)
        {
            game.Fire(new RequestChangePanelSignal(name));
            game.RunFor(1);
        }

        public void GoBack()
        {
            game.World.Input.Feed.Tap(Key.Escape);
            game.RunFor(1.5f);
        }
    }
}
