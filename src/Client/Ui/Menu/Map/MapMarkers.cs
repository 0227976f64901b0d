/*
 * Lists the five markers as pairs of a picture position and a provider, from which the map's view
 * makes its pins. The two game modes get their position a second time in the provider, which sends
 * it along when a click asks the camera to glide there. The three buildings have no such need,
 * because a click on them opens another panel.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using QV.UI.Markers;

namespace QV.UI.StrategicMap;

/// <summary>The markers of the map: where each is, how it looks and what unlocks it.</summary>
internal static class MapMarkers
{
    private const string RatingBattleProductId = "admission_battle_rating";

    /// <summary>
    /// Each call builds new providers, and a mode's provider holds its own selected state, so one
    /// map should keep the result of one call.
    /// </summary>
    public static IEnumerable<(Vector2 Position, MarkerProvider Provider)> Create() =>
    [
        (MoorMap.Casual, new StrategicMapMarkerProvider(MapModes.Casual, MoorMap.Casual, new CasualModeSetupDataProvider())
        {
            WidgetSetup = new("flag", Hue.Mere),
            PanelTintColor = Hue.MereDeep.Fade(.15f),
        }),
        (MoorMap.Arena, new StrategicMapMarkerProvider(
            MapModes.Rating, MoorMap.Arena, new RatingModePanelDataProvider(new(ItemsConstants.TicketId, RatingBattleProductId)))
        {
            // The lock reads its level by this key at each check. The casual marker has no lock
            // provider and so counts as unlocked.
            WidgetSetup = new("trophy", Hue.Ember),
            PanelTintColor = Hue.EmberDeep.Fade(.08f),
            LockProvider = new LevelRequiredModeLock(LevelUnlocks.ArenaLevelKey),
        }),
        (MoorMap.Workshop, new WorkshopFeatureMapMarkerProvider
        {
            WidgetSetup = new("workshop", Hue.Lichen),
            LockProvider = new LevelRequiredModeLock(WorkshopService.RequiredLevelKey),
            BadgePath = "Workshop",
        }),
        (MoorMap.Laboratory, new LaboratoryFeatureMapMarkerProvider
        {
            WidgetSetup = new("laboratory", Hue.Heather),
            LockProvider = new LevelRequiredModeLock(MergingService.RequiredLevelKey),
            BadgePath = "Laboratory",
        }),
        (MoorMap.Recycler, new DisassemblingFeatureMapMarkerProvider
        {
            WidgetSetup = new("recycler", Hue.Brass),
            LockProvider = new LevelRequiredModeLock(DisassemblingService.RequiredLevelKey),
        }),
    ];
}
