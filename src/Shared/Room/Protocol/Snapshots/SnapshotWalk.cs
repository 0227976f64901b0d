using System.Linq.Expressions;
using System.Reflection;

namespace GameServerProtocol.Sources.Snapshots;

/// <summary>Defines how two snapshots are combined, for each of the three kinds of members.</summary>
internal interface ISnapshotRule
{
    static abstract T? OfValue<T>(T? first, T? second) where T : struct;

    static abstract T? OfPart<T>(T? first, T? second) where T : class, new();

    static abstract List<T>? OfList<T>(List<T>? first, List<T>? second) where T : class, new();
}

/// <summary>A rule applied to every member of a record. It is compiled once, so a new member or part needs no code of its own.</summary>
internal static class SnapshotWalk<TRule, TRecord>
    where TRule : ISnapshotRule
    where TRecord : class, new()
{
    /// <summary>The record without any value, which in a difference means "unchanged".</summary>
    public static readonly TRecord Empty = new();

    public static readonly Func<TRecord, TRecord, TRecord> Combine = Compile();

    // (first, second) => new TRecord { A = TRule.OfValue(first.A, second.A), B = TRule.OfList(first.B, second.B), … }
    private static Func<TRecord, TRecord, TRecord> Compile()
    {
        var first = Expression.Parameter(typeof(TRecord));
        var second = Expression.Parameter(typeof(TRecord));
        var members = typeof(TRecord).GetProperties().Select(member => Expression.Bind(
            member,
            Expression.Call(RuleFor(member.PropertyType), Expression.Property(first, member), Expression.Property(second, member))));
        var body = Expression.MemberInit(Expression.New(typeof(TRecord)), members);
        return Expression.Lambda<Func<TRecord, TRecord, TRecord>>(body, first, second).Compile();
    }

    private static MethodInfo RuleFor(Type member)
    {
        if (Nullable.GetUnderlyingType(member) is { } value)
            return Rule(nameof(ISnapshotRule.OfValue), value);

        if (member.IsDefined(typeof(DiffDataAttribute), inherit: false))
            return Rule(nameof(ISnapshotRule.OfPart), member);

        if (member.IsGenericType && member.GetGenericTypeDefinition() == typeof(List<>))
            return Rule(nameof(ISnapshotRule.OfList), member.GenericTypeArguments[0]);

        throw new NotSupportedException($"{typeof(TRecord).Name} holds a {member.Name}: no optional value, part or list of parts.");
    }

    private static MethodInfo Rule(string name, Type argument) => typeof(TRule).GetMethod(name)!.MakeGenericMethod(argument);
}
