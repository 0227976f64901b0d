using Brakmoor.Client.Backend;
using Brakmoor.Client.Features;
using Brakmoor.Client.Signals;
using Brakmoor.Client.Ui.Framework;
using CommonProtocol.Constants;
using EngineDI;
using GameServerProtocol.Sources.SignalBus;
using MorvelLib.ServerClientUtils;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Testing;

/// <summary>Changes the state of the running game's player, by real commands.</summary>
public static class PlayerScript
{
    private const string Weapon = "weapon_vector";
    private const int MaxWeapons = 300;

    private static Container Container => ContainerHolder.Container;

    /// <summary>The window that shows the gift is closed at once; that of a new level stays.</summary>
    public static void Give(string itemId, int count = 1)
    {
        var (bus, opened) = (Container.Require<SignalBus>(), new List<WindowDescriptor>());
        bus.Subscribe<WindowOpenedSignal>(signal => opened.Add(signal.WindowDescriptor), opened);
        string parameter = $"{itemId},{count}";
        SharedLogicCommand.PromoModule.UsePromo(ReservePromoCode(parameter), "add_item", parameter);
        bus.UnSubscribeFromAll(opened);

        foreach (var gift in opened.Where(window => window.WindowParameters == QVWindowParameters.DefaultRewardWindow))
            Container.Require<UIWindowsService>().CloseWindow(gift.Id);
    }

    /// <summary>Gives the player one vehicle or part, and returns its owned id.</summary>
    public static string Acquire(string itemId)
    {
        Give(itemId);
        return Container.Require<ItemsService>().GetItemStates(itemId).Last().Id;
    }

    /// <summary>One thing that a player might do.</summary>
    public static void DoAnything(Random random)
    {
        var vehicles = Container.Require<VehicleManagementService>();
        var weapons = Container.Require<WeaponManagementService>().OwnedWeaponsCopy;
        var anyWeapon = weapons[random.Next(weapons.Count)];
        switch (random.Next(6))
        {
            case 0 when weapons.Count < MaxWeapons:
                Give(Weapon);
                break;
            case 1:
                SharedLogicCommand.UpgradeModule.UpgradeItem(anyWeapon.Id);
                break;
            case 2 when anyWeapon.ItemId == Weapon:
                vehicles.EquipWeapon(vehicles.OwnedVehicles[0].Id, (byte)random.Next(2), anyWeapon.Id);
                break;
            case 3:
                SharedLogicCommand.AccountInfoModule.SetUsername($"Driver{random.Next(1000)}", userAction: true);
                break;
            default:
                Give(ItemsConstants.CurrencySoft, random.Next(1, 500));
                break;
        }
    }

    /// <summary>A backend accepts a gift only with a code that it has issued, so this replaces its backend.json.</summary>
    private static string ReservePromoCode(string parameter)
    {
        string? joinedFolder = Container.ResolveOptional<RunningServices>()?.Options.DataFolder;
        if (ServicesConnection.Current is not { } connection || (!connection.IsOwn && joinedFolder == null))
            return "";

        string code = $"{Guid.NewGuid():N}";
        RunningServices.WriteSettings(
            joinedFolder ?? Path.Combine(ContainerHolder.World.Application.DataFolder!, ServicesConnection.OwnServicesFolder),
            $$"""{ "PromoCodes": [{ "Code": "{{code}}", "Function": "add_item", "Parameter": "{{parameter}}" }] }""");
        byte[] body = Container.Require<RequestQueue>().Sign(new S.Request { UsePromo = new() { Promo = code } });
        var call = connection.Post($"{connection.Address.Root}/api/{S.BackendMethods.Promo}", body);
        SpinWait.SpinUntil(() => call.IsDone);
        return code;
    }
}
