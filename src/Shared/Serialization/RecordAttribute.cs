namespace Brakmoor.Shared.Serialization;

/// <summary>Marks a type that is stored or sent: it is written as an array, indexed by the keys of its members.</summary>
/// <remarks>It needs a constructor without arguments. Saved files and peers depend on its layout, which RecordLayouts.txt pins.</remarks>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class RecordAttribute : Attribute;
