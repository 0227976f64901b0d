namespace Brakmoor.Shared.Serialization;

/// <summary>Marks a type that is stored or sent: it is written as an array, indexed by the keys of its members.</summary>
/// <remarks>A record needs a constructor without arguments. Names, keys and member types are the format of stored files and peers.</remarks>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class RecordAttribute : Attribute;
