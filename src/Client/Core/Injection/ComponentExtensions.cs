namespace Brakmoor.Client.Core;

/// <summary>How a component gets its dependencies and its signals.</summary>
public static class ComponentExtensions
{
    private static SignalBus Bus => ContainerHolder.Container.Require<SignalBus>();

    extension(Component component)
    {
        /// <summary>Fills the component's dependency fields from the current game's container.</summary>
        public void Inject() => ContainerHolder.Inject(component);

        /// <summary>Subscribes until the component is destroyed. Call it once for each signal type.</summary>
        public void Listen<TSignal>(Action<TSignal> handler)
        {
            var bus = Bus;
            bus.Subscribe(handler, component);
            component.Destroying += () => bus.UnSubscribe<TSignal>(component);
        }

        /// <summary>Subscribes whenever the component is enabled and active. Call it once for each signal type, not on each enable.</summary>
        public void ListenWhileEnabled<TSignal>(Action<TSignal> handler)
        {
            var bus = Bus;
            component.RunningChanged += SetSubscribed;
            SetSubscribed(component.IsRunning);

            void SetSubscribed(bool isSubscribed)
            {
                if (isSubscribed)
                    bus.Subscribe(handler, component);
                else
                    bus.UnSubscribe<TSignal>(component);
            }
        }
    }
}
