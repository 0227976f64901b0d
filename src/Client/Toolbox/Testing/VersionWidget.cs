using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Toolbox;

/// <summary>Writes the game's version into the text on its object, in the player's language.</summary>
public sealed class VersionWidget : Component
{
    protected override void OnStart() => SceneObject.Require<Text>().SetLocalized(LocalizationKeys.Version, Game.Version);
}
