namespace MorvelLib.SharedLogic.Modules;

/// <summary>Finds modules by what they declare, so that no module has to list the others.</summary>
internal static class SharedLogicExtensions
{
    public static IEnumerable<T> ModulesOfKind<T>(this ISharedLogic logic) =>
        logic.SerializableModules.Where(type => type.IsAssignableTo(typeof(T))).Select(type => logic.Container.Resolve(type)).OfType<T>();

    /// <summary>Two modules that claim one item type are an error.</summary>
    public static Dictionary<ItemType, T> ByItemType<T>(this IEnumerable<T> modules, Func<T, ItemType[]> claimedTypes) =>
        modules.SelectMany(claimedTypes, (module, type) => (type, module)).ToDictionary();
}
