using System.Collections;
using Brakmoor.Client.Features;
using Brakmoor.Engine.Graphics;
using MorvelLib.SharedLogic.Modules;
using SkiaSharp;

namespace QV.UI;

/// <summary>Draws one item from its model: twice as large as needed, then with a soft outline, brought down to its size.</summary>
public sealed class ItemPreviewRenderProcessor
{
    /// <summary>Pixels along each side of a picture.</summary>
    public const int Size = 256;

    private const float OutlineOpacity = 0.65f, OutlineBlur = 1.2f;

    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly VehicleCreatorService _VehicleCreatorService = null!;
    [Dependency] private readonly WeaponCreatorService _WeaponCreatorService = null!;
    [Dependency] private readonly VehicleManagementService _VehicleManagementService = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _ChassisDefs = null!;

    public ItemPreviewRenderProcessor() => ContainerHolder.Container.BuildUp(GetType(), this);

    /// <summary>There when the routine has ended; all clear for an item without a model, and without a window.</summary>
    public Texture? Result { get; private set; }

    /// <summary>The model lives within one frame only, so that neither the scene's camera nor its physics ever meets it.</summary>
    public IEnumerator RenderPreviewTask(InventoryItemDescriptor item)
    {
        var photograph = Photograph(item);
        yield return null;

        Result = Outline(photograph);
        yield return null;
    }

    private static Texture Outline(Texture photograph)
    {
        var format = new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var item = SKImage.FromPixelCopy(format.WithSize(photograph.Width, photograph.Height), photograph.Pixels);
        using var halo = SKImageFilter.CreateDropShadow(0, 0, OutlineBlur, OutlineBlur, SKColors.White.WithAlpha((byte)(255 * OutlineOpacity)));
        using var paint = new SKPaint { ImageFilter = halo };
        using var surface = SKSurface.Create(format.WithAlphaType(SKAlphaType.Premul));
        surface.Canvas.DrawImage(item, format.Rect, new SKSamplingOptions(SKFilterMode.Linear), paint);

        using var picture = new SKBitmap(format);
        surface.ReadPixels(format, picture.GetPixels(), format.RowBytes, 0, 0);
        return new Texture(Size, Size, picture.Bytes) { StartsAtBottom = true };
    }

    private Texture Photograph(InventoryItemDescriptor item)
    {
        var studio = _ResourceLoaderService.LoadResourceOnScene<ItemPreviewRenderSetup>(ItemPreviewRenderSetup.TemplatePath)
            ?? throw new InvalidOperationException("There is no studio for the pictures of items.");
        try
        {
            using var target = new RenderTarget(2 * Size, 2 * Size);
            if (_World.Stage.Painter != null && ConstructItem(item) is { } model)
                studio.Render(model, target);
            return target.ReadPixels();
        }
        finally
        {
            studio.SceneObject.IsActive = false;
            studio.SceneObject.Destroy();
        }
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
