/*
 * Checks the readable JSON form of the records. Payloads that the envelope and the profile hold as
 * byte arrays appear there as nested objects and become bytes again on reading. The tests send
 * values through one serializer and back, and also feed it handwritten JSON that it must accept or
 * refuse.
 */
using System.Text;
using System.Text.Json;
using Common.Configs.Stats;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.UniversalSerializer;
using S;

namespace Brakmoor.Shared.Tests.Serialization;

public sealed class TextFormTests
{
    private readonly TextJsonSerializer _text = new();

    [Fact]
    public void A_command_stands_in_its_envelope_as_an_object_and_a_union_names_its_member()
    {
        var trigger = new ItemAddedNoCountTrigger { ItemId = "a", Source = "b" };

        byte[] bytes = CommandContainer.Pack(new OfferModule_AddTrigger { trigger = trigger }, _text);

        // A payload written as a base64 string would fail at the second GetProperty, so this
        // lookup proves the nesting.
        var written = JsonElement.Parse(bytes).GetProperty("CommandData").GetProperty("trigger");
        Assert.Equal(typeof(ItemAddedNoCountTrigger).FullName, written.GetProperty("$type").GetString());
        var envelope = _text.Deserialize<CommandContainer>(bytes)!;
        Assert.Equal(trigger, _text.Deserialize<OfferModule_AddTrigger>(envelope.CommandData!)!.trigger);
    }

    [Fact]
    public void Only_a_derived_record_carries_its_type()
    {
        // The variable has the base type on purpose: it sets the declared type of the call, and
        // "$type" is needed only where the run-time type differs from it.
        StatBoostConfigData derived = new WeaponsStatBoostEffectConfigData { WeaponType = "flame" };

        Assert.Equal(derived, _text.Deserialize<StatBoostConfigData>(_text.Serialize(derived)));
        Assert.DoesNotContain("$type", Encoding.UTF8.GetString(_text.Serialize(new StatBoostConfigData())));
    }

    /// <summary>
    /// One type is no record, the other is a record but no OfferTrigger; neither may stand in the
    /// place of a trigger.
    /// </summary>
    [Theory]
    [InlineData("System.IO.FileInfo")]
    [InlineData("S.UserProfile")]
    public void A_text_cannot_have_another_type_created(string type) =>
        Assert.Throws<JsonException>(() => Read<OfferModule_AddTrigger>($$"""{ "trigger": { "$type": "{{type}}" } }"""));

    [Fact]
    public void Module_states_stand_in_the_profile_as_objects_in_their_order()
    {
        // B stands before A so that any sorting on the way would show.
        var profile = Read<UserProfile>("""{ "ModulesDict": { "B": { "Seed": 1 }, "A": { } } }""");

        var states = _text.Deserialize<UserProfile>(_text.Serialize(profile))!.ModulesDict!;

        Assert.Equal(["""B {"Seed":1}""", "A {}"], states.Select(state => $"{state.Key} {Encoding.UTF8.GetString(state.Value)}"));
        // An empty array counts as an empty dictionary, while an array with elements is refused.
        Assert.Empty(Read<UserProfile>("""{ "ModulesDict": [] }""").ModulesDict!);
    }

    [Theory]
    [InlineData("[1]", "Non-empty JSON array does not make a valid Dictionary!")]
    [InlineData("1", "Unexpected token!")]
    [InlineData("""{ "A": 1 }""", "Unexpected token!")]
    public void Anything_else_in_the_place_of_the_states_is_refused(string states, string message) =>
        Assert.Equal(message, Assert.Throws<JsonException>(() => Read<UserProfile>($$"""{ "ModulesDict": {{states}} }""")).Message);

    private T Read<T>(string json) => _text.Deserialize<T>(Encoding.UTF8.GetBytes(json))!;
}
