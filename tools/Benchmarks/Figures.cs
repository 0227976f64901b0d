/*
 * Adds a column to the results with text that a benchmark hands to Note while it runs. Note files
 * the text under its caller's name and GetValue finds it by the benchmark method's name, so Note
 * must be called directly from the benchmark or be given that name. The static dictionary links
 * the two only if benchmarks and report share a process.
 */
using System.Runtime.CompilerServices;
using BenchmarkDotNet.Columns;
using BenchmarkDotNet.Reports;
using BenchmarkDotNet.Running;

namespace Brakmoor.Benchmarks;

/// <summary>A column for what a benchmark finds out besides its mean time.</summary>
public sealed class Figures : IColumn
{
    private static readonly Dictionary<string, string> Noted = [];

    public string Id => nameof(Figures);
    public string ColumnName => nameof(Figures);
    public string Legend => "What the benchmark has counted itself";
    public ColumnCategory Category => ColumnCategory.Custom;
    public UnitType UnitType => UnitType.Dimensionless;
    public int PriorityInCategory => 0;
    public bool AlwaysShow => true;
    public bool IsNumeric => false;

    /// <summary>The last note of a benchmark counts.</summary>
    public static void Note(string figures, [CallerMemberName] string benchmark = "") => Noted[benchmark] = figures;

    /// <summary>
    /// The column appears once at least one line has a note; lines without one show an empty cell.
    /// </summary>
    public bool IsAvailable(Summary summary) => summary.BenchmarksCases.Any(line => !IsDefault(summary, line));

    public bool IsDefault(Summary summary, BenchmarkCase line) => GetValue(summary, line) == "";

    public string GetValue(Summary summary, BenchmarkCase line) => Noted.GetValueOrDefault(line.Descriptor.WorkloadMethod.Name, "");

    public string GetValue(Summary summary, BenchmarkCase line, SummaryStyle style) => GetValue(summary, line);
}
