/*
 * Pins the binary record format to exact bytes. Each example pairs a value with the hex digits it
 * must produce, in which spaces only group digits, and one theory checks both directions: writing
 * the value, and reading the digits and writing the result again. A second table feeds in bytes
 * with fewer, more or unknown entries and states what is left of them after such a round. The
 * remaining tests cover the order of sorted maps, the compression threshold and the types that are
 * refused. The tables are static and nothing changes them, so the tests may run in any order.
 */
using Common.Configs;
using Common.Configs.Stats;
using MorvelLib.ServerShared;
using MorvelLib.SharedLogic.Modules;
using S;
using ServerShared.PlayerProfile;
using static Brakmoor.Shared.Tests.Serialization.Hex;

namespace Brakmoor.Shared.Tests.Serialization;

public sealed class RecordBytesTests
{
    private static readonly DateTime Epoch = DateTime.UnixEpoch;
    /// <summary>
    /// Guids travel as text: D9 announces a string with a one-byte length, 24 is that length (36
    /// characters), and the ASCII characters follow.
    /// </summary>
    private static readonly string EmptyGuid = $"D924 {Convert.ToHexString("00000000-0000-0000-0000-000000000000"u8)}";

    /// <summary>
    /// Numbers take the shortest form that holds them, whatever their declared type: 127 is 7F, 128
    /// is CC80, and 200L is CCC8. A value declared as object keeps its full width, as in D200000002
    /// for 2, so that reading finds the same type again. String lengths count UTF-8 bytes, so 16
    /// times é needs 32 and leaves the short form, which ends at 31. One tick is 100 ns, stored two
    /// bits to the left as 190. The last map is written in ordinal order (1, B, _, a) although its
    /// own comparer ignores case.
    /// </summary>
    public static TheoryData<Example> Values =>
    [
        Of(127, "7F"),
        Of(128, "CC80"),
        Of(65535, "CDFFFF"),
        Of(65536, "CE00010000"),
        Of(-1, "FF"),
        Of(-32, "E0"),
        Of(-33, "D0DF"),
        Of(-32769, "D2FFFF7FFF"),
        Of(200L, "CCC8"),
        Of(1L << 32, "CF0000000100000000"),
        Of(1f, "CA3F800000"),
        Of(1d, "CB3FF0000000000000"),
        Of(-1.50m, "A5 2D312E3530"),
        Of(TimeSpan.FromTicks(300), "CD012C"),
        Of<string>(null, "C0"),
        Of("", "A0"),
        Of(new string('a', 31), "BF" + Times(31, "61")),
        Of(new string('é', 16), "D920" + Times(16, "C3A9")),
        Of(new string('a', 70_000), "DB00011170" + Times(70_000, "61")),
        Of(Epoch.AddSeconds(1), "D6FF 00000001"),
        Of(Epoch.AddSeconds(1).AddTicks(1), "D7FF 00000190 00000001"),
        Of(Epoch.AddSeconds(-1), "C70CFF 00000000 FFFFFFFFFFFFFFFF"),
        Of(new Guid("A1B2C3D4-E5F6-A7B8-C9D0-E1F2A3B4C5D6"), "D924" + Convert.ToHexString("a1b2c3d4-e5f6-a7b8-c9d0-e1f2a3b4c5d6"u8)),
        Of(new MadId(300), "CD012C"),
        Of(new MadId(5), "05"),
        Of((short)-200, "D1FF38"),
        Of(ulong.MaxValue, "CFFFFFFFFFFFFFFFFF"),
        Of<char?>('a', "61"),
        Of(new Version(1, 2), "A3 312E32"),
        Of(new DateTimeOffset(Epoch.AddSeconds(1)), "92 D6FF00000001 00"),
        Of(MessagePack.Nil.Default, "C0"),
        Of(new Vector2(1, 0), "92 CA3F800000 CA00000000"),
        Of(Quaternion.Identity, $"94 {Times(3, "CA00000000")} CA3F800000"),
        Of(new SerializableDecimal { Value = -1.5m }, "91 94 0F 00 00 D280010000"),
        Of<string[]>(["a"], "91 A161"),
        Of<byte[]>([1, 200], "C402 01C8"),
        Of<List<byte>>([1, 200], "92 01 CCC8"),
        Of<List<int>>([1, 2], "92 01 02"),
        Of<int[]>([1, 2], "92 01 02"),
        Of<List<PlatformId?>>([null, (PlatformId)7], "92 C0 07"),
        Of<object>(2, "D200000002"),
        Of<object>((byte)5, "CC05"),
        Of<object>((short)-2, "D1FFFE"),
        Of<object>(new List<object?> { null, "a", 3L }, "93 C0 A161 D30000000000000003"),
        Of<object>(new Dictionary<string, bool> { ["a"] = true }, "81 A161 C3"),
        Of(new Dictionary<string, int> { ["b"] = 1, ["a"] = 2 }, "82 A162 01 A161 02"),
        Of(new SortedDictionary<string, int>(StringComparer.OrdinalIgnoreCase) { ["_"] = 3, ["a"] = 4, ["B"] = 2, ["1"] = 1 },
            "84 A131 01 A142 02 A15F 03 A161 04"),
    ];

    /// <summary>
    /// A record is an array indexed by key number, and a number without a member is filled with C0:
    /// SetUsername starts at key 1, hence 93 C0 and then its two members. From 16 slots on the
    /// array needs the DC header, as in DC002E for the 46 of Request. A union is a pair of member
    /// number and record, so ItemAddedTrigger begins with 92 00. A subclass without a number is
    /// written as plain C0.
    /// </summary>
    public static TheoryData<Example> Records =>
    [
        Of<UserProfile>(null, "C0"),
        Of(new AccountInfoModule_NewSessionStarted(), "90"),
        Of(new AccountInfoModule_SetUsername { username = "ab", userAction = true }, "93 C0 A26162 C3"),
        Of(new AccountInfoModule_SetUsername(), "93 C0 C0 C2"),
        Of(new VehicleModule_RemoveWeaponFromSlot { slotId = 3 }, "93 C0 C0 03"),
        Of(new VehicleModule_RemoveWeaponFromSlot { slotId = 200 }, "93 C0 C0 CCC8"),
        Of(new BattleRewardModule_ScheduleReward(), "92 C0 C0"),
        Of(new UserProfile { UserId = new byte[16], CommandSerialNumber = 5, Version = 6 }, $"97 C0 C410 {Times(16, "00")} 05 80 06 00 00"),
        Of(new UserProfile { ModulesDict = null }, "97 C0 C0 00 C0 00 00 00"),
        Of(new CommandContainer { CommandId = CommandCode.CodeByName(nameof(AccountInfoModule_SetUsername)), CommandData = [0x90] },
            "94 C0 D2FE5368C5 C0 C40190"),
        Of(new ModuleData(), "92 C0 C0"),
        Of(new CommandBatch { controlHash = -1, SharedLogicCrc = uint.MaxValue }, "95 90 FF CEFFFFFFFF 00 C2"),
        Of(new ServerRequest(), "95 C0 C0 C0 C0 C0"),
        Of(new DataCollection { Response = [1], Data = [2] }, "95 C0 C0 C40101 C40102 C0"),
        Of(new Request(), $"DC002E C0C0 0000 {Times(7, "C0")} 00 C0C0C0 00 C0C0 00 {Times(27, "C0")}"),
        Of(new Response { ResponseCode = ResponseCode.OK }, "9D C0 02 C0 C0 00 C0 C0 00 C0 C2 C0 00 C0"),
        Of(new MergeComponentDesignationList { List = [new() { PositionId = 1, ItemId = "a", ItemOwnedId = "b" }] },
            "92 C0 91 93 01 A161 A162"),
        Of(new BattleStatisticsPackage(), "93 C0 00 C2"),
        Of<OfferTrigger>(new ItemAddedTrigger { ItemId = "a", Source = "b", Count = 2 }, "92 00 93 A161 A162 02"),
        Of<OfferTrigger>(new ItemAddedNoCountTrigger { ItemId = "a", Source = "b" }, "92 01 92 A161 A162"),
        Of<OfferTrigger>(new UnlistedTrigger(), "C0"),
        Of(new ProfileDTO { UpdateTime = Epoch, Expiry = Epoch },
            $"9F {EmptyGuid} D6FF00000000 90 C0 80 80 C2 C0C0C0 00 D6FF00000000 {EmptyGuid} 00 80"),
        Of<IUpgradableConfigData>(new ChassisConfigData { Id = "x", UpgradeLevel = 1, Tier = 1, BattleForce = 0 },
            "92 03 99 A178 01 01" + Times(6, "CA00000000")),
        Of<IUpgradableConfigData>(new WeaponsStatBoostEffectConfigData { WeaponType = "x" },
            "92 08 99 A0 00 00 00 00 CA00000000 00 00 A178"),
        Of(new WeaponConfigData { BattleForce = 0 },
            $"DC0014 A0 00 00 CA00000000 00 {Times(2, "CA00000000")} C2 {Times(7, "CA00000000")} C0 C0 {Times(3, "CA00000000")}"),
    ];

    /// <summary>
    /// The first string is what is read, the second what writing the result gives. A missing member
    /// becomes zero or null and not its initial value: an empty array read as CommandBatch yields
    /// C0 for the list that a new CommandBatch writes as 90. Surplus or unknown entries are skipped
    /// whole, however deeply nested, so the next list element still starts at the right byte. In
    /// the trigger list the unknown member number 9 turns into null, and the element after it is
    /// read normally.
    /// </summary>
    public static TheoryData<Type, string, string> OtherVersions => new()
    {
        { typeof(AccountInfoModule_NewSessionStarted), "91 C0", "90" },
        { typeof(VehicleModule_AddVehicleToDeck), "91 C0", "93 C0 C0 00" },
        { typeof(VehicleModule_AddVehicleToDeck), "93 92A16101 A161 02 FFFF", "93 C0 A161 02" },
        { typeof(CommandBatch), "90", "95 C0 00 00 00 C2" },
        { typeof(SuspensionConfigData), "91 A161", "97 A161 00 00" + Times(4, "CA00000000") },
        { typeof(List<ModuleData>), "92 96 C0 C0 81A16191C0 D6FF00000001 CB0000000000000000 C40101 91A161", "92 92C0C0 92A161C0" },
        { typeof(List<OfferTrigger>), "92 92 09 92 01 91 02 92 01 90", "92 C0 9201 92C0C0" },
        { typeof(SerializableDecimal), "91 93 01 02 03", "91 94 00 00 00 00" },
        { typeof(int), "D10005", "05" },
        { typeof(float), "02", "CA40000000" },
        { typeof(object), "05", "CC05" },
    };

    [Theory, MemberData(nameof(Values)), MemberData(nameof(Records))]
    public void A_value_is_written_and_read_as_these_bytes(Example example)
    {
        Assert.Equal(Bytes(example.Digits), example.Write());
        // The value read is judged by its bytes and not by Equals, which for arrays and lists
        // would compare references.
        Assert.Equal(Bytes(example.Digits), Rewritten(example.Type, example.Digits));
    }

    [Theory, MemberData(nameof(OtherVersions))]
    public void What_is_missing_reads_as_zero_and_what_is_unknown_is_skipped(Type type, string read, string understood) =>
        Assert.Equal(Bytes(understood), Rewritten(type, read));

    /// <summary>
    /// Maps are written in ordinal order, so one that was read must sort the same way. The default
    /// comparer of a SortedDictionary with string keys follows the culture and could order them
    /// differently.
    /// </summary>
    [Fact]
    public void A_sorted_map_that_was_read_keeps_the_ordinal_order() =>
        Assert.Same(StringComparer.Ordinal, RecordSerializer.Deserialize<SortedDictionary<string, int>>([0x80])!.Comparer);

    /// <summary>
    /// The limit applies to the serialized size including the header. 61 bytes plus the two of C43D
    /// make 63 and stay as they are, while 62 make 64 and are packed. After D2 stands the size
    /// before packing: 0x40 is 62 + 2, and 0x186A5 is 100,000 plus a header of five bytes.
    /// </summary>
    [Theory]
    [InlineData(61, "C43D")]
    [InlineData(62, "C9 ........ 63 D2 00000040")]
    [InlineData(100_000, "C9 ........ 63 D2 000186A5")]
    public void Payloads_of_64_bytes_or_more_are_compressed(int length, string start)
    {
        byte[] payload = new byte[length];
        Array.Fill(payload, (byte)7);

        byte[] packed = RecordSerializer.SerializeCompressed(payload);

        // The packed size depends on the compressor, so it is taken from the result. The six bytes
        // deducted are C9, the four length bytes and the type code 63. The digits for 61 bytes
        // hold no dots and stay unchanged.
        byte[] expected = Bytes(start.Replace("........", $"{packed.Length - 6:X8}"));
        Assert.Equal(expected, packed[..expected.Length]);
        Assert.Equal(payload, RecordSerializer.DeserializeCompressed<byte[]>(packed, int.MaxValue));
        // Uncompressed input is accepted as well, even above the limit, so a reader has to go by
        // the leading bytes and not by the size.
        Assert.Equal(payload, RecordSerializer.DeserializeCompressed<byte[]>(RecordSerializer.Serialize(payload), int.MaxValue));
    }

    [Fact]
    public void Types_without_a_format_are_refused()
    {
        // The lookup reports a missing format with null; only serializing turns that into an
        // exception.
        Assert.Null(FormatterResolver.GetFormatter(typeof(List<UnlistedTrigger>)));
        // Only the beginning is compared, which leaves open what may follow "resolver:".
        Assert.StartsWith(
            "System.Random is not registered in this resolver. resolver:",
            Refusal(() => RecordSerializer.Serialize(new Random(1))));
        // A Guid has a format when it is declared as one, but not when it is declared as object.
        Assert.Equal("Not supported primitive object resolver. type:Guid", Refusal(() => RecordSerializer.Serialize<object>(Guid.Empty)));
        Assert.Equal(
            "non generic value type serialization not supported",
            Refusal(() => SerializationExtensions.SerializeNonGeneric(typeof(int), 1)));

        static string Refusal(Func<byte[]> write) => Assert.Throws<NotSupportedException>(write).Message;
    }

    /// <summary>
    /// T is the declared type and decides the form: Of&lt;OfferTrigger&gt; gives the union pair,
    /// while Of with the subclass would give the bare record. The value is written only when the
    /// test calls the delegate, so a failure shows up in its own example and not while the table is
    /// built.
    /// </summary>
    private static Example Of<T>(T? value, string digits) => new(typeof(T), () => RecordSerializer.Serialize(value), digits);

    /// <summary>
    /// Uses the overloads that take a Type, because the theories know the type only at run time.
    /// </summary>
    private static byte[] Rewritten(Type type, string digits) =>
        RecordSerializer.Serialize(type, RecordSerializer.Deserialize(type, Bytes(digits)));

    public sealed record Example(Type Type, Func<byte[]> Write, string Digits)
    {
        /// <summary>
        /// Keeps test names short: the digits of the string with 70,000 characters would otherwise
        /// appear in full.
        /// </summary>
        public override string ToString() => $"{Type.Name} {Digits[..Math.Min(Digits.Length, 40)]}";
    }

    /// <summary>
    /// Derives from OfferTrigger without having a member number in the union, which makes it the
    /// case for both the C0 and the missing list format.
    /// </summary>
    private sealed record UnlistedTrigger : OfferTrigger;
}
