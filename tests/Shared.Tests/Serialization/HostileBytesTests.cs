/*
 * Checks that damaged or lying input makes the record reader fail with a RecordFormatException and
 * without large allocations. One test uses handwritten bytes with the expected message, one uses
 * small blocks that unpack to a lot, and one mutates serialized random records by the million. For
 * the last, Samples makes intact records, Mutate damages them and Fuzz judges the outcome.
 * Allocation is measured per thread, so each measured read has to do its work on the thread that
 * calls it.
 */
using Common.Configs;
using S;
using static Brakmoor.Shared.Tests.Serialization.Hex;

namespace Brakmoor.Shared.Tests.Serialization;

public sealed class HostileBytesTests
{
    private const string EndOfData = "The data ends inside a value.";
    /// <summary>
    /// The cases are divided among the runs, which gives 250,000 for each of the four seeds.
    /// </summary>
    private const int FuzzCases = 1_000_000;
    private const int FuzzRuns = 4;

    // What one refusal may cost, its exception and a first use of a pooled buffer included.
    private const long AllowedBytes = 1 << 20;

    /// <summary>
    /// Mutate splices these into intact records in place of a byte. The last is the same byte two
    /// hundred times.
    /// </summary>
    private static readonly byte[][] Lies =
    [
        Bytes("DD7FFFFFFF"), Bytes("DFFFFFFFFF"), Bytes("DB7FFFFFF0"), Bytes("C67FFFFFFF"), Bytes("DCFFFF"), Bytes("D27FFFFFFF"),
        Bytes("C97FFFFFFF63"), Bytes("927F"), Bytes("C1"), Bytes("CFFFFFFFFFFFFFFFFF"), Bytes("C70CFFFFFFFFFF7FFFFFFFFFFFFFFF"),
        Bytes(Times(200, "91")),
    ];

    /// <summary>
    /// Each row holds a type, the bytes as hexadecimal digits and a part of the expected message.
    /// Messages give codes in decimal, so a leading A1 appears as 161, and the length 00F00000 as
    /// 15728640. The blank after "code:1 " keeps that row from matching a longer number such as
    /// 161.
    /// </summary>
    public static TheoryData<Type, string, string> Refused => new()
    {
        { typeof(int), "A161", "code is invalid. code:161 format:fixstr" },
        { typeof(int), "D30000000000000001", "code is invalid. code:211 format:int 64" },
        { typeof(int), "CE80000000", "overflow" },
        { typeof(long), "CF8000000000000000", "overflow" },
        { typeof(long), "CA00000000", "code is invalid. code:202" },
        { typeof(uint), "D001", "code is invalid. code:208" },
        { typeof(byte), "CD0001", "code is invalid. code:205" },
        { typeof(bool), "01", "code is invalid. code:1 " },
        { typeof(float), "CB0000000000000000", "code is invalid. code:203" },
        { typeof(byte[]), "A161", "code is invalid. code:161" },
        { typeof(DateTime), "D605 00000001", "code is invalid. code:214" },
        { typeof(Vector3), "A161", "Vector3" },
        { typeof(System.Collections.BitArray), "DD 7FFFFFFF C2", EndOfData },
        { typeof(ModuleData), "80", "code is invalid. code:128 format:fixmap" },
        { typeof(OfferTrigger), "93 00 90 C0", "Invalid Union data was detected. Type:global::OfferTrigger" },
        { typeof(IUpgradableConfigData), "91 00", "Invalid Union data was detected. Type:global::Common.Configs.IUpgradableConfigData" },
        { typeof(Dictionary<string, int>), "82 A16101 A16102", "same key" },
        { typeof(SortedDictionary<string, int>), "82 A16101 A16102", "same key" },
        { typeof(Dictionary<string, int>), "81 C0 01", "The key of a map is nil." },
        { typeof(ModuleData), "", EndOfData },
        { typeof(ModuleData), "92 A561", EndOfData },
        { typeof(List<long>), "DD 7FFFFFFF 01", EndOfData },
        { typeof(Dictionary<string, int>), "DF FFFFFFFF A161", EndOfData },
        { typeof(byte[]), "C6 7FFFFFFF 01", EndOfData },
        { typeof(OfferTrigger), "92 09 DD 7FFFFFFF", EndOfData },
        { typeof(object), Times(100, "DC7530") + Times(30_000, "C0"), EndOfData },
        { typeof(object), Times(100_000, "91") + "C0", "nested more than 128 deep" },
        { typeof(ModuleData), "93 C0 C0" + Times(100_000, "91"), EndOfData },
        { typeof(ModuleData), "C9 00000007 63 D2 7FFFFFFF 1090", "cannot hold 2147483647" },
        { typeof(ModuleData), "C9 00000007 63 D2 00F00000 1090", "cannot hold 15728640" },
        { typeof(ModuleData), "C9 00020005 63 D2 01000001" + Times(0x20000, "00"), "cannot hold 16777217" },
        { typeof(ModuleData), "C9 00000007 63 D2 FFFFFFFF 1090", "cannot hold -1" },
        { typeof(ModuleData), "C9 00000007 63 D2 00000040 1090", "The compressed block is damaged." },
    };

    /// <summary>
    /// The rows are not listed while tests are discovered. Some hold strings of 200,000 digits.
    /// </summary>
    [Theory, MemberData(nameof(Refused), DisableDiscoveryEnumeration = true)]
    public void Bad_bytes_end_in_one_kind_of_error_and_cost_little(Type type, string digits, string message)
    {
        byte[] bytes = Bytes(digits);
        // Requiring the formatter before the count starts keeps the cost of setting it up out of
        // what the refusal is charged for.
        FormatterResolver.Require(type);
        long before = GC.GetAllocatedBytesForCurrentThread();

        // With int.MaxValue as the limit, the refusal must come from the bytes themselves and not
        // from a size the caller allows.
        var error = Assert.Throws<RecordFormatException>(() => RecordSerializer.DeserializeCompressed(type, bytes, int.MaxValue));

        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, AllowedBytes);
        Assert.Contains(message, error.Message);
    }

    [Theory, InlineData(false, "are allowed"), InlineData(true, "too many elements")]
    public void A_small_block_cannot_unpack_to_more_than_the_reader_expects(bool isList, string message)
    {
        // Both blocks repeat one value and so compress well. The 15 MiB of zeros exceed the limit
        // of 64 KiB by their size. The 50,000 nulls take a byte each and stay below it, so there
        // it is the number of elements that must be refused.
        var (type, block) = isList
            ? (typeof(List<ModuleData>), RecordSerializer.SerializeCompressed(new ModuleData?[50_000]))
            : (typeof(byte[]), RecordSerializer.SerializeCompressed(new byte[15 << 20]));
        // Counting starts only now, because building the blocks has itself allocated megabytes.
        long before = GC.GetAllocatedBytesForCurrentThread();

        var error = Assert.Throws<RecordFormatException>(() => RecordSerializer.DeserializeCompressed(type, block, 64 * 1024));

        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, AllowedBytes);
        Assert.Contains(message, error.Message);
    }

    /// <summary>
    /// Each seed has its own generator and samples, so the runs share nothing that changes and do
    /// not depend on how they are scheduled.
    /// </summary>
    [Fact]
    public void Mutated_records_are_read_or_refused_and_nothing_else() =>
        System.Threading.Tasks.Parallel.For(0, FuzzRuns, seed => Fuzz(seed, FuzzCases / FuzzRuns));

    private static void Fuzz(int seed, int cases)
    {
        var random = new Random(seed);
        // The list makes all samples once, before any measurement. Left lazy, they would be
        // generated anew for every case.
        var samples = Samples(new RandomRecords(seed)).ToList();
        for (int i = 0; i < cases; i++)
        {
            var (type, intact) = samples[random.Next(samples.Count)];
            byte[] bytes = Mutate(intact, random);
            long before = GC.GetAllocatedBytesForCurrentThread();
            var error = Xunit.Record.Exception(() => RecordSerializer.DeserializeCompressed(type, bytes, int.MaxValue));
            long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            // Reading successfully is fine, since a mutation can yield another valid record. A
            // different exception or more than 1 MiB allocated fails, with the bytes in the
            // message so that the case can be repeated.
            if (error is not (null or RecordFormatException) || allocated > AllowedBytes)
                Assert.Fail($"{type.Name} from {Convert.ToHexString(bytes)} took {allocated} bytes. {error}");
        }
    }

    private static IEnumerable<(Type Type, byte[] Bytes)> Samples(RandomRecords records)
    {
        foreach (var type in RandomRecords.Types)
        {
            object record = records.Make(type);
            byte[] plain = RecordSerializer.Serialize(type, record);
            // Comparing bytes after a round trip avoids the need for records to define equality,
            // and shows that the samples are intact before they are mutated.
            Assert.Equal(plain, RecordSerializer.Serialize(type, RecordSerializer.Deserialize(type, plain)));

            yield return (type, plain);
            yield return (type, RecordSerializer.SerializeCompressed(type, record));
            // Longer records are also read as plain object, which exercises reading without a
            // declared type.
            if (plain.Length > 200)
                yield return (typeof(object), plain);
        }
    }

    /// <summary>
    /// The input must not be empty, because one byte is always picked and cut out. Head and tail
    /// are what surrounds it.
    /// </summary>
    private static byte[] Mutate(byte[] intact, Random random)
    {
        int at = random.Next(intact.Length);
        var (head, tail) = (intact[..at], intact[(at + 1)..]);
        // The arms cut the data off, drop the byte, replace it with a lie, replace it with a
        // random byte, or flip one bit. The flip takes two draws of six: 0x91 with bit 0 flipped
        // becomes 0x90.
        return random.Next(6) switch
        {
            0 => head,
            1 => [.. head, .. tail],
            2 => [.. head, .. Lies[random.Next(Lies.Length)], .. tail],
            3 => [.. head, (byte)random.Next(256), .. tail],
            _ => [.. head, (byte)(intact[at] ^ (1 << random.Next(8))), .. tail],
        };
    }
}
