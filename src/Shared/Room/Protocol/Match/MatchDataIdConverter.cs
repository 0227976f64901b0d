/*
 * Turns the text ids of a match into numbers and back, through dictionaries that the constructor
 * fills in one walk over the players, their vehicles, and each vehicle's abilities and weapons.
 * Three number series result: players use their array index, weapons and abilities a number
 * computed from their position, and damageable things a running counter. Scene objects join that
 * counter later, through SetupDestructableObjects, and can't be found before. Since the numbers
 * follow from order alone, two sides agree only if they walk equal records and allocate in the
 * same sequence.
 */
using GameServerProtocol.Sources.Data.Configs;
using GameServerProtocol.Sources.Extensions;

namespace GameServerProtocol.Sources.Data;

/// <summary>Derives the compact wire ids from a match record, so that the room and the clients get the same numbers.</summary>
/// <remarks>The <c>Get</c> methods throw for an id that the match does not hold; ids from a peer go through <c>Find</c>.</remarks>
public sealed class MatchDataIdConverter
{
    /// <summary>
    /// The id of player 0, vehicle 0, weapon slot 0; the other slot ids are offsets from it.
    /// </summary>
    private const int FirstSlotId = 1111;

    private readonly Dictionary<string, byte> _PlayerIdMap = [];
    private readonly Dictionary<string, int> _VehicleIdMap = [];
    private readonly Dictionary<int, VehicleData> _VehicleMap = [];
    private readonly Dictionary<int, AbilityData> _AbilityMap = [];
    private readonly Dictionary<string, int> _AbilityIdMap = [];
    private readonly Dictionary<int, AbilityDamageableData> _AbilitiesDamageableMap = [];
    private readonly Dictionary<string, int> _AbilitiesDamageableIdMap = [];
    private readonly Dictionary<int, byte> _VehiclePlayerMap = [];
    private readonly Dictionary<int, string> _VehiclePlayerStringMap = [];
    private readonly Dictionary<(string VehicleId, int SlotIndex), int> _VehicleSlotIdMap = [];
    private readonly Dictionary<int, DestructableObjectData> _DestructableObjectMap = [];
    private readonly Dictionary<string, int> _DestructableObjectIdMap = [];
    private readonly Dictionary<int, string> _damageableOwners = [];
    private readonly Dictionary<int, string> _abilityOwners = [];
    private readonly Dictionary<int, string> _weaponOwners = [];
    /// <summary>
    /// FindPlayer reads the player array from here on each call, while the maps are filled once.
    /// Reordering the players after construction would make the two disagree.
    /// </summary>
    private readonly MatchData _MatchData;
    /// <summary>
    /// The next free number, shared by vehicles, ability objects and scene objects, so that one
    /// damageable id can't name two of them.
    /// </summary>
    private int _AllocatedDamageableId;
    private bool _DestractableObjectsSetup;

    public MatchDataIdConverter(MatchData matchData)
    {
        _MatchData = matchData;
        foreach (var (playerIndex, player) in matchData.PlayersData.Index())
        {
            // Add throws on a repeated user id, so a record with duplicates fails here instead of
            // giving two players one entry.
            _PlayerIdMap.Add(player.UserId, (byte)playerIndex);
            for (int vehicleIndex = 0; vehicleIndex < player.Vehicles.Count; vehicleIndex++)
                AddVehicle(player, playerIndex, vehicleIndex);
        }
    }

    /// <summary>Ids stay distinct for up to ten vehicles a player, and ten slots of each type a vehicle.</summary>
    public static int ConstructSlotId(int playerIndex, int vehicleIndex, VehicleSlotType slotType, int slotIndex) =>
        FirstSlotId + 1000 * playerIndex + 100 * vehicleIndex + 10 * (int)slotType + slotIndex;

    /// <summary>
    /// For player 2, vehicle 1, ability 3 this gives 1111 + 2000 + 100 + 10 + 3 = 3224; the weapon
    /// in the same position gets 3214.
    /// </summary>
    public static int ConstructAbilityId(int playerIndex, int vehicleIndex, int abilityIndex) =>
        ConstructSlotId(playerIndex, vehicleIndex, VehicleSlotType.Ability, abilityIndex);

    public static int ConstructWeaponId(int playerIndex, int vehicleIndex, int weaponIndex) =>
        ConstructSlotId(playerIndex, vehicleIndex, VehicleSlotType.Weapon, weaponIndex);

    /// <summary>Numbers the scene's objects in list order. Only the first list counts.</summary>
    public void SetupDestructableObjects(IEnumerable<DestructableObjectData>? data)
    {
        // A null list leaves the setup open for a later call, while an empty one counts as the
        // first and closes it.
        if (data is null || _DestractableObjectsSetup)
            return;

        foreach (var destructable in data)
        {
            int id = AllocateDamageableId();
            _DestructableObjectMap.Add(id, destructable);
            _DestructableObjectIdMap.Add(destructable.Id, id);
        }

        _DestractableObjectsSetup = true;
    }

    /// <summary>
    /// Outside callers draw from the same counter: a number taken before the scene objects are set
    /// up shifts theirs, and it gets no entry in the maps here.
    /// </summary>
    public int AllocateDamageableId() => _AllocatedDamageableId++;

    public byte GetBytePlayerId(string id) => _PlayerIdMap[id];

    public string GetStringPlayerId(byte id) => GetPlayer(id).UserId;

    public PlayerData GetPlayer(string id) => GetPlayer(GetBytePlayerId(id));

    public PlayerData GetPlayer(byte id) => FindPlayer(id) ?? throw new KeyNotFoundException($"The match has no player {id}.");

    public byte GetPlayerTeam(string playerId) => GetPlayer(playerId).TeamIndex;

    public byte GetPlayerTeam(byte playerId) => GetPlayer(playerId).TeamIndex;

    /// <summary>
    /// Vehicle ids come from the shared counter, so the ability objects of earlier vehicles also
    /// use up part of the byte's range of 0 to 255.
    /// </summary>
    public byte GetByteVehicleId(string vehicleId) => (byte)_VehicleIdMap[vehicleId];

    public string GetStringVehicleId(int vehicleId) => GetVehicle(vehicleId).VehicleId;

    public VehicleData GetVehicle(string id) => GetVehicle(_VehicleIdMap[id]);

    public VehicleData GetVehicle(int id) => _VehicleMap[id];

    public byte GetVehicleOwnerByteId(int vehicleDamageableId) => _VehiclePlayerMap[vehicleDamageableId];

    public string GetVehicleOwnerStringId(int vehicleDamageableId) => _VehiclePlayerStringMap[vehicleDamageableId];

    /// <summary>
    /// For vehicles only: the id of an ability's object or a scene object resolves to a number but
    /// then throws, because the owner map holds just vehicles. FindDamageableOwner covers ability
    /// objects too.
    /// </summary>
    public string GetVehicleOwnerStringId(string vehicleDamageableId) => GetVehicleOwnerStringId(GetDamageableIntId(vehicleDamageableId));

    public int GetWeaponId(string vehicleId, int slotIndex) => _VehicleSlotIdMap[(vehicleId, slotIndex)];

    public int GetAbilityIntId(string id) => _AbilityIdMap[id];

    public string GetAbilityStringId(int id) => _AbilityMap[id].AbilityId;

    public int GetAbilityDamageableId(string damageableAbilityId) => _AbilitiesDamageableIdMap[damageableAbilityId];

    public string GetStringAbilityDamageableId(int damageableAbilityId) => _AbilitiesDamageableMap[damageableAbilityId].DamageableId;

    public int GetDamageableIntId(string damageableId) =>
        FindDamageableIntId(damageableId) ?? throw new KeyNotFoundException(
            $"{damageableId}\nin {_VehicleIdMap.ToStringInternal(true)}\nor in {_AbilitiesDamageableIdMap.ToStringInternal(false)}");

    public string GetDamageableStringId(int damageableId) => FindDamageableStringId(damageableId) ?? throw new KeyNotFoundException();

    public PlayerData? FindPlayer(byte id) => id < _MatchData.PlayersData.Length ? _MatchData.PlayersData[id] : null;

    public PlayerData? FindPlayer(string id) => _PlayerIdMap.TryGetValue(id, out byte index) ? FindPlayer(index) : null;

    public VehicleData? FindVehicle(int id) => _VehicleMap.GetValueOrDefault(id);

    /// <summary>
    /// The lookups share one variable and stop at the first hit, so a text id present in several
    /// maps resolves to the vehicle first, then the ability's object, then the scene object.
    /// </summary>
    public int? FindDamageableIntId(string damageableId) =>
        _VehicleIdMap.TryGetValue(damageableId, out int id)
        || _AbilitiesDamageableIdMap.TryGetValue(damageableId, out id)
        || _DestructableObjectIdMap.TryGetValue(damageableId, out id)
            ? id
            : null;

    /// <summary>
    /// A number is in at most one of these maps, so the order of the lookups doesn't change the
    /// result.
    /// </summary>
    public string? FindDamageableStringId(int damageableId) =>
        FindVehicle(damageableId)?.VehicleId
        ?? _AbilitiesDamageableMap.GetValueOrDefault(damageableId)?.DamageableId
        ?? _DestructableObjectMap.GetValueOrDefault(damageableId)?.Id;

    public string? FindVehicleOwner(int vehicleId) => _VehiclePlayerStringMap.GetValueOrDefault(vehicleId);

    /// <summary>Returns the user who owns a vehicle or an ability's object; null for scene objects.</summary>
    public string? FindDamageableOwner(int damageableId) => _damageableOwners.GetValueOrDefault(damageableId);

    public string? FindAbilityOwner(int abilityId) => _abilityOwners.GetValueOrDefault(abilityId);

    public string? FindWeaponOwner(int weaponId) => _weaponOwners.GetValueOrDefault(weaponId);

    private void AddVehicle(PlayerData player, int playerIndex, int vehicleIndex)
    {
        var vehicle = player.Vehicles[vehicleIndex];
        // Taken before the abilities are added, so a vehicle precedes its own objects: if the
        // first vehicle has two of them, it gets 0, they get 1 and 2, and the next vehicle gets 3.
        int id = AllocateDamageableId();
        _VehicleMap.Add(id, vehicle);
        _VehicleIdMap.Add(vehicle.VehicleId, id);
        _VehiclePlayerMap.Add(id, (byte)playerIndex);
        _VehiclePlayerStringMap.Add(id, player.UserId);
        _damageableOwners.Add(id, player.UserId);

        foreach (var (abilityIndex, ability) in vehicle.Abilities.Index())
            AddAbility(ability, ConstructAbilityId(playerIndex, vehicleIndex, abilityIndex), player.UserId);

        // Goes by position without looking at the weapon, so an empty slot has an id too and the
        // slots after it keep theirs.
        for (int slotIndex = 0; slotIndex < vehicle.Weapons.Count; slotIndex++)
        {
            int weaponId = ConstructWeaponId(playerIndex, vehicleIndex, slotIndex);
            _VehicleSlotIdMap.Add((vehicle.VehicleId, slotIndex), weaponId);
            _weaponOwners.Add(weaponId, player.UserId);
        }
    }

    private void AddAbility(AbilityData ability, int abilityId, string ownerId)
    {
        _AbilityMap.Add(abilityId, ability);
        _AbilityIdMap.Add(ability.AbilityId, abilityId);
        _abilityOwners.Add(abilityId, ownerId);

        foreach (var damageable in ability.Damageables)
        {
            // Comes from the counter, unlike the ability's own id, because these objects are
            // looked up by damageable id together with vehicles.
            int id = AllocateDamageableId();
            _AbilitiesDamageableMap.Add(id, damageable);
            _AbilitiesDamageableIdMap.Add(damageable.DamageableId, id);
            _damageableOwners.Add(id, ownerId);
        }
    }
}
