/*
 * Options builds one JsonSerializerOptions for each pair of settings and keeps it, because the
 * serializer caches its type contracts in that instance. Its resolver starts from the default
 * contract of a type and passes it through two modifiers. The first replaces the properties of a
 * record with the members that RecordLayout gives, and the second registers derived records for
 * polymorphism. Dump and TextJsonSerializer both take their options from here.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace MorvelLib.UniversalSerializer;

/// <summary>Records as JSON: their keyed members by name, in the order of the keys.</summary>
internal static class RecordJson
{
    private static readonly ConcurrentDictionary<(bool Indented, bool TextMode), JsonSerializerOptions> Variants = new();

    /// <summary>A dump for a log, of a value that belongs to an engine with the given serializer.</summary>
    public static string Dump(object? value, ISerializer serializer, bool indented = false) =>
        JsonSerializer.Serialize(value, Options(indented, serializer is TextJsonSerializer));

    /// <summary>
    /// Both settings must be in the key, since the modifier captures textMode. Racing threads may
    /// each build an instance, but all get the one that was stored.
    /// </summary>
    public static JsonSerializerOptions Options(bool indented, bool textMode) => Variants.GetOrAdd((indented, textMode), _ => new()
    {
        WriteIndented = indented,
        NewLine = "\n",
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { info => UseKeyedMembers(info, textMode), NameDerivedRecords } },
    });

    private static void UseKeyedMembers(JsonTypeInfo info, bool textMode)
    {
        // Other types, such as lists and numbers, keep their default contract.
        if (!RecordLayout.IsRecord(info.Type))
            return;

        info.Properties.Clear();
        // The parameterless constructor may be private.
        info.CreateObject = () => Activator.CreateInstance(info.Type, nonPublic: true)!;
        foreach (var member in RecordLayout.MembersOf(info.Type))
        {
            var property = info.CreateJsonPropertyInfo(member.Type, member.Info.Name);
            if (member.Info is FieldInfo field)
                (property.Get, property.Set) = (field.GetValue, field.SetValue);
            else if (member.Info is PropertyInfo accessors)
                (property.Get, property.Set) = (accessors.GetValue, accessors.SetValue);

            // Without the converter, a byte array appears as a Base64 string.
            if (textMode && member.Info.GetCustomAttribute<TextFormAttribute>() is { } form)
                property.CustomConverter = (JsonConverter?)Activator.CreateInstance(form.Converter);
            info.Properties.Add(property);
        }
    }

    /// <summary>A "$type" member can name only a record derived from the declared type, so input cannot create arbitrary types.</summary>
    private static void NameDerivedRecords(JsonTypeInfo info)
    {
        var type = info.Type;
        if (type.IsSealed || !(type.IsDefined(typeof(UnionAttribute)) || type.IsDefined(typeof(RecordAttribute))))
            return;

        // Only the declaring type's own assembly is searched. The type itself is left out, so its
        // direct instances carry no "$type".
        foreach (var derived in type.Assembly.GetTypes().Where(other => other != type && other.IsAssignableTo(type)))
        {
            // The options are created with the first derived record, because the serializer
            // rejects a polymorphic type that lists none.
            if (RecordLayout.IsRecord(derived))
                (info.PolymorphismOptions ??= new()).DerivedTypes.Add(new JsonDerivedType(derived, derived.FullName ?? derived.Name));
        }
    }
}
