using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Toolbox;

/// <summary>Shows or hides the backdrop pieces among its descendants.</summary>
public sealed class BackgroundModeController : Component
{
    public void DisplayMode(int mode)
    {
        foreach (var token in SceneObject.AllBelow<BackgroundModeToken>(includeInactive: true))
            token.SetMode(mode);
    }
}

/// <summary>A backdrop piece, shown in the modes that share a bit with its mask. A mask of 0 means mode 0.</summary>
public sealed class BackgroundModeToken(int mask) : Component
{
    public void SetMode(int value) => SceneObject.IsActive = (value & mask) != 0 || value == mask;
}

/// <summary>Shards have a backdrop of their own.</summary>
public static class BackgroundModeControllerExtensions
{
    public static void SetItemTypeMode(this BackgroundModeController controller, ItemType itemType) =>
        controller.DisplayMode(GetItemTypeBackgroundmode(itemType));

    public static int GetItemTypeBackgroundmode(ItemType itemType) => itemType == ItemType.Shard ? 1 : 0;
}
