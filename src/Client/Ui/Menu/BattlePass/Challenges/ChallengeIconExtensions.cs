using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Finds the pictures of challenges.</summary>
public static class ChallengeIconExtensions
{
    /// <summary>Returns the challenge's own icon, or else that of its type; null if there is none.</summary>
    public static Sprite? FindIcon(this ChallengeDef def)
    {
        string name = ContainerHolder.Container.Require<BattlePassChallengeIconConfig>().GetIcon(def.Id, $"{def.ChallengeType}");
        return ContainerHolder.Container.Require<ResourceCaches>().BattlePassChallengeIcons.TryGet(name, out var icon) ? icon : null;
    }
}
