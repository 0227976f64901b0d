using System.Globalization;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Allocates the owned ids of all kinds of items from one counter.</summary>
public sealed class IdAllocationModule : SharedLogicModule<IdAllocationModuleState>
{
    public override int MakeDefaultStatePriority => 500;

    public string AllocateId() => State.LastAllocatedId++.ToString(CultureInfo.InvariantCulture);
}
