using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Developer;

/// <summary>Shows the managed heap in megabytes: committed, in use, and free.</summary>
public sealed class DebugRamInfo() : Text(TextStyles.Note)
{
    private const double Megabyte = 1_000_000;

    protected override void OnUpdate()
    {
        double used = GC.GetTotalMemory(forceFullCollection: false) / Megabyte;
        double reserved = Math.Max(used, GC.GetGCMemoryInfo().TotalCommittedBytes / Megabyte);
        Value = $"RAM(Res:{Math.Round(reserved)} | Use:{Math.Round(used)} | Un:{Math.Round(reserved - used)})";
    }
}
