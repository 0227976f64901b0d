namespace Brakmoor.Client.Features;

/// <summary>Why the player should be asked before a batch is recycled.</summary>
public enum DisassemblingWarning { NoWarning = 0, LastVehicle = 1, LastSuspension = 2, LastWeapon = 3, Rarity = 4 }
