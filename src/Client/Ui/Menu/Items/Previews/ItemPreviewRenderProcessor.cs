using System.Collections;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Features;
using Brakmoor.Engine.Graphics;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;

namespace QV.UI;

/// <summary>Renders the preview of one item from its model, one step per frame.</summary>
public sealed class ItemPreviewRenderProcessor
{
    private const int PhotographSize = 2 * ItemPicture.Size;

    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly VehicleCreatorService _VehicleCreatorService = null!;
    [Dependency] private readonly WeaponCreatorService _WeaponCreatorService = null!;
    [Dependency] private readonly VehicleManagementService _VehicleManagementService = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _ChassisDefs = null!;

    public ItemPreviewRenderProcessor() => ContainerHolder.Inject(this);

    /// <summary>Set when the routine ends. Fully transparent for an item without a model, and when running headless.</summary>
    public Texture? Result { get; private set; }

    /// <summary>The model exists within one frame only, so the scene's camera and physics never see it.</summary>
    public IEnumerator RenderPreviewTask(InventoryItemDescriptor item)
    {
        var photograph = Photograph(item);
        yield return null;

        Result = ItemPicture.From(photograph);
        yield return null;
    }

    private Texture Photograph(InventoryItemDescriptor item)
    {
        var studio = _ResourceLoaderService.LoadResourceOnScene<ItemPreviewRenderSetup>(ItemPreviewRenderSetup.TemplatePath)
            ?? throw new InvalidOperationException("There is no studio for the pictures of items.");
        try
        {
            using var target = new RenderTarget(PhotographSize, PhotographSize);
            if (_World.Stage.Painter != null && ConstructItem(item) is { } model)
            {
                using var cutOut = new RenderTarget(PhotographSize, PhotographSize);
                studio.Render(model, cutOut);
                Outline(cutOut, target);
            }

            return target.ReadPixels();
        }
        finally
        {
            studio.SceneObject.IsActive = false;
            studio.SceneObject.Destroy();
        }
    }

    private static void Outline(RenderTarget cutOut, RenderTarget destination)
    {
        using var blurred = new RenderTarget(cutOut.Width, cutOut.Height);
        using var blur = new BlurModule { Intensity = 0.4f };
        using var combine = new ItemPreviewCombineModule { OutlineColor = Colour.White.Fade(0.65f) };
        blur.ProcessImage(blurred, cutOut);
        combine.ProcessImage(destination, cutOut, cutOut, blurred);
    }

    private SceneObject? ConstructItem(InventoryItemDescriptor item) => item.ItemDef.ItemType switch
    {
        ItemType.Chassis => ConstructChassisPreview(item),
        ItemType.Weapon => ConstructWeaponPreview(item.ItemDef.Id),
        ItemType.Suspension => CreateVehicle(VehicleCreatorService.PreviewChassisId, item.ItemDef.Id).SceneObject,
        _ => null,
    };

    private SceneObject ConstructChassisPreview(InventoryItemDescriptor item)
    {
        string chassisId = item.ItemDef.Id;
        if (_VehicleManagementService.GetVehicleDescriptor(item.ItemState?.Id) is not { } owned)
            return CreateVehicle(chassisId, _ChassisDefs[chassisId].DefaultSuspensionId).SceneObject;

        var vehicle = CreateVehicle(chassisId, owned.SuspensionDef?.Id).SceneObject;
        string?[] weaponIds = [.. owned.WeaponDefs.Select(weapon => weapon?.Id)];
        _WeaponCreatorService.CreateWeapons(weaponIds, chassisId, vehicle.AllBelow<ChassisView>()[0].WeaponPlatformPivot, out _).Sleep();
        return vehicle;
    }

    private SceneObject? ConstructWeaponPreview(string weaponId)
    {
        if (_ResourceLoaderService.LoadResource<SceneObject>(Path.FindWeapon(weaponId)) is { } turret)
            return turret.Instantiate();

        EngineLog.Error($"Cant load turret prefab - {weaponId}");
        return null;
    }

    private VehicleRoot CreateVehicle(string chassisId, string? suspensionId) =>
        _VehicleCreatorService.CreateVehicle(chassisId, suspensionId, spawnPhysicsModel: false, spawnShadow: false);
}
