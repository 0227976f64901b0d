namespace Brakmoor.Client.Ui.Framework;

/// <summary>Keeps the markers of different screens apart.</summary>
public enum MarkerLayer { Default = 0, BattlePass = 1 }

/// <summary>A provider that belongs to a layer.</summary>
public interface IQVMarkerLayerProvider
{
    MarkerLayer GetLayer();
}

/// <summary>A canvas for the markers of one layer.</summary>
public sealed class QVMarkerCanvas : MarkerCanvas
{
    public MarkerLayer Layer { get; init; }

    protected override bool CheckCompatability(MarkerProvider provider) => (provider as IQVMarkerLayerProvider)?.GetLayer() == Layer;
}
