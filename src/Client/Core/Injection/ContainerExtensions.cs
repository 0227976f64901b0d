/*
 * Extends the container with registrations whose instances come from the engine: singleton
 * components, config assets, resources, and objects found by path, tag or type. Each method wraps
 * its source in a provider and registers that under an optional name; a one-type overload with a
 * two-type twin passes T as both base and derived type. The LazyOrNot methods go through
 * RegisterLazyOrNot, which may ask the provider for its object first. GetDependencyIfReady goes
 * the other way and fills a caller's field from the current container.
 */
using System.Diagnostics.CodeAnalysis;
using EngineDI.Providers;

namespace EngineDI;

/// <summary>Registers what lives in the world. A persistent object survives scene loads; one that is not lazy is made at once.</summary>
public static class ContainerExtensions
{
    extension(Container container)
    {
        public Container RegisterEngineSingleton<T>(string? name = null, bool persistent = false) where T : Component, new() =>
            container.RegisterEngineSingleton<T, T>(name, persistent);

        public Container RegisterEngineSingleton<TBase, TDerived>(string? name = null, bool persistent = false)
            where TDerived : Component, TBase, new() =>
            container.RegisterProvider<TBase, TDerived>(new EngineSingletonProvider<TDerived>(persistent), name);

        public Container RegisterEngineSingletonLazyOrNot<T>(
            string? name = null, bool persistent = false, bool lazyInit = false, string? fullPath = null) where T : Component, new() =>
            container.RegisterEngineSingletonLazyOrNot<T, T>(name, persistent, lazyInit, fullPath);

        // lazyInit is false by default, so a call that leaves it out asks for the component during
        // registration.
        public Container RegisterEngineSingletonLazyOrNot<TBase, TDerived>(
            string? name = null, bool persistent = false, bool lazyInit = false, string? fullPath = null)
            where TDerived : Component, TBase, new() =>
            container.RegisterLazyOrNot<TBase, TDerived>(
                new EngineSingletonProviderLazyOrNot<TDerived>(persistent, fullPath), name, lazyInit);

        public Container RegisterEngineConfigAsset<T>(string? name = null) where T : class, new() =>
            container.RegisterProvider(new EngineConfigAssetProvider<T>(), name);

        public Container RegisterEngineConfigAssetLazyOrNot<T>(string? name = null, bool lazyInit = false, string? fullPath = null)
            where T : class, new() =>
            container.RegisterLazyOrNot<T, T>(new EngineConfigAssetProviderLazyOrNot<T>(fullPath), name, lazyInit);

        public Container RegisterEngineResource<T>(string resourcePath, string? name = null) where T : class =>
            container.RegisterEngineResource<T, T>(resourcePath, name);

        public Container RegisterEngineResource<TBase, TDerived>(string resourcePath, string? name = null) where TDerived : class, TBase =>
            container.RegisterProvider<TBase, TDerived>(new EngineResourceProvider<TDerived>(resourcePath), name);

        public Container RegisterSceneObject<T>(string path, string? name = null) where T : class =>
            container.RegisterProvider(new EngineScenePathProvider<T>(path), name);

        public Container RegisterEngineTag<T>(string? tag = null, string? name = null) where T : class =>
            container.RegisterEngineTag<T, T>(tag, name);

        public Container RegisterEngineTag<TBase, TDerived>(string? tag = null, string? name = null) where TDerived : class, TBase =>
            container.RegisterProvider<TBase, TDerived>(new EngineSearchByTagProvider<TDerived>(tag), name);

        public Container RegisterEngineType<T>(string? name = null) where T : class => container.RegisterEngineType<T, T>(name);

        public Container RegisterEngineType<TBase, TDerived>(string? name = null) where TDerived : class, TBase =>
            container.RegisterProvider<TBase, TDerived>(new EngineSearchByTypeProvider<TDerived>(), name);

        private Container RegisterLazyOrNot<TBase, TDerived>(IObjectProvider<TDerived> provider, string? name, bool isLazy)
            where TDerived : TBase
        {
            // The result is dropped, as the call is only there to make the provider produce its
            // object now. Whatever the provider takes from the container at this point must
            // already be registered. If it throws, this provider is not registered.
            if (!isLazy)
                provider.GetObject(container);

            return container.RegisterProvider<TBase, TDerived>(provider, name);
        }
    }

    /// <summary>Resolves a service that may not be registered yet, without logging an error if it is not.</summary>
    public static bool GetDependencyIfReady<T>([NotNullWhen(true)] ref T? slot) where T : class
    {
        // Read before the slot is looked at, so this throws when no game is current, even if the
        // slot holds a living object.
        var container = ContainerHolder.Container;
        // The slot serves as a cache: a living object is kept, and a destroyed one counts as null
        // and is looked up again. Called before T is registered, this leaves null and returns
        // false; a later call after registration fills the slot.
        slot = slot.IfAlive() ?? (container.IsRegistred<T>() ? container.Resolve<T>() : null);
        return slot != null;
    }
}
