namespace Brakmoor.Client.Ui.Framework;

/// <summary>The templates of marker widgets, one for each class.</summary>
public static class MarkerResourcesCache
{
    public const string MarkerWidgetPath = "Prefabs/UI/Markers";

    /// <summary>Loads the templates on first use.</summary>
    public static MarkerWidget[] PrepareMarkers() =>
        OnlyInstance<MarkerWidget[]>.Value ??= ContainerHolder.World.Resources.LoadAll<MarkerWidget>(MarkerWidgetPath);

    /// <summary>Returns the template of exactly this class, or null.</summary>
    public static MarkerWidget? GetMarker(Type type) => PrepareMarkers().FirstOrDefault(marker => marker.GetType() == type);

    public static T? GetMarker<T>() where T : MarkerWidget => PrepareMarkers().OfType<T>().FirstOrDefault();
}
