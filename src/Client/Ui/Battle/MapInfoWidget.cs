/*
 * Shows a map by its number, loading its icon and setting its localised name on two elements sized
 * from the given text style.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The map's icon and name.</summary>
public sealed class MapInfoWidget : Row
{
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;

    private readonly Icon _MapIcon;
    private readonly Label _MapNameLabel;

    public MapInfoWidget(TextStyle style)
    {
        Gap = style.Size * .4f;
        Children =
        [
            _MapIcon = new Icon("map", style.Size * 1.25f) { Colour = Hue.Fog, Halo = Hue.Halo },
            _MapNameLabel = new Label { Style = style, Halo = Hue.Halo },
        ];
    }

    /// <summary>A map without an icon of its own keeps the general one.</summary>
    public void ShowMapInfo(byte mapId)
    {
        // The loader field is null until injection, so this must come before its first use.
        this.Inject();
        // The number is cast to SceneType for the icon's path, but the name key takes it
        // unchanged.
        if (_ResourceLoaderService.LoadResource<Sprite>(Path.MapIconPath((SceneType)mapId)) is { } icon)
            _MapIcon.Image = icon.Name;
        _MapNameLabel.SetLocalized(LocalizationKeys.GetMapNameKey(mapId));
    }
}
