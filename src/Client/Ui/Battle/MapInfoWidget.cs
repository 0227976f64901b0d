using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The map's name next to a map icon.</summary>
public sealed class MapInfoWidget : Row
{
    private readonly Label _MapNameLabel;

    public MapInfoWidget(TextStyle style)
    {
        Gap = style.Size * .4f;
        Children =
        [
            new Icon("map", style.Size * 1.1f) { Colour = Hue.Fog, Halo = Hue.Halo },
            _MapNameLabel = new Label { Style = style, Halo = Hue.Halo },
        ];
    }

    public void ShowMapInfo(byte mapId) => _MapNameLabel.SetLocalized(LocalizationKeys.GetMapNameKey(mapId));
}
