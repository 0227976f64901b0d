using Brakmoor.Client.Content;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A bench that opens in some other way. Each such slot has a template that says how.</summary>
public sealed class UnlockableWorkshopSlotWidget : WorkshopSlotWidgetBase
{
    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;

    private readonly Element _front = Front();
    private UnlockDetails? _UnlockDetails;

    public UnlockableWorkshopSlotWidget() : base(WorkshopPictures.Guest) => Children = [_front];

    public void SetUnlockableSlotId(string slotId)
    {
        _UnlockDetails?.Destroy();
        _UnlockDetails = _ResourceLoader.LoadResourceOnScene<UnlockDetails>(Path.GetWorkshopUnlockInfoPath(slotId), _front.SceneObject);
        _UnlockDetails?.Setup();
    }
}

/// <summary>Explains how one locked slot is opened.</summary>
public abstract class UnlockDetails : Element
{
    public virtual void Setup() { }
}
