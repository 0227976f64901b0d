namespace GameServerProtocol.Sources.Data;

/// <summary>What a slot id names; its number is the id's tens digit.</summary>
public enum VehicleSlotType
{
    Weapon = 0,
    Ability = 1,
}
