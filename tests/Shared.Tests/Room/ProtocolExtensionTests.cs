using GameServerProtocol.Sources.Extensions;

namespace Brakmoor.Shared.Tests.Room;

public sealed class ProtocolExtensionTests
{
    [Theory]
    [InlineData(true, "1, , 3")]
    [InlineData(false, "1\n\n3\n")]
    public void A_sequence_is_written_on_one_line_or_on_many(bool oneLine, string text) =>
        Assert.Equal(text, new int?[] { 1, null, 3 }.ToStringInternal(oneLine));

    [Theory]
    [InlineData(0.2, 0)]
    [InlineData(0.25, 0)]
    [InlineData(0.3, 2)]
    public void A_weighted_pick_takes_the_first_element_whose_running_sum_reaches_the_draw(double draw, int picked)
    {
        float[] weights = [1, 0, 3];

        Assert.Equal(picked, new FixedDraw(draw).RandomElementByWeight<int>([0, 1, 2], index => weights[index]));
    }

    [Fact]
    public void A_cache_computes_even_an_absent_value_only_once()
    {
        int calls = 0;
        var cache = new FuncCacheProvider<int, string?>(_ => ++calls == 1 ? null : "again");

        Assert.Equal([null, null], new[] { cache.Get(1), cache.Get(1) });
    }

    [Fact]
    public void Cached_accessors_make_fill_and_read_a_record_also_through_a_private_setter()
    {
        var (field, property) = (typeof(Holder).GetField(nameof(Holder.Text))!, typeof(Holder).GetProperty(nameof(Holder.Count))!);
        var make = new ConstructorCacheProvider().Get(typeof(Holder));
        object holder = make();

        new FieldSetterCacheProvider().Get(field)(holder, "text");
        new PropertySetterCacheProvider().Get(property)(holder, 3);

        Assert.Equal("text", new FieldGetterCacheProvider().Get(field)(holder));
        Assert.Equal(3, new PropertyGetterCacheProvider().Get(property)(holder));
        Assert.NotSame(holder, make());
    }

    [Theory]
    [InlineData("text", true)]
    [InlineData(2.5, false)]
    public void A_wrapper_carries_only_what_has_a_field_of_exactly_its_type(object message, bool isCarried)
    {
        var wrapper = new MessageWrapper<Holder>(logger: null);

        object? unwrapped = wrapper.GetMessageData(wrapper.WrapMessage(message), out var type);

        Assert.Equal(isCarried ? (message, message.GetType()) : (null, null), (unwrapped, type));
    }

    [Fact]
    public void Untyped_elements_are_copied_into_a_list_of_the_given_type() =>
        Assert.Equal([2, 1], Assert.IsType<List<int>>(new object[] { 2, 1 }.FromObjectListToTypedList(typeof(List<int>))));

    [Fact]
    public void A_list_is_filled_behind_what_it_holds() =>
        Assert.Equal([7, 0, 1, 9], new List<int> { 7 }.Fill(2, index => index).Fill(-1, () => 8).Fill(1, () => 9));

    [Fact]
    public void Texts_become_keys_in_ordinal_order() =>
        Assert.Equal(["B", "_", "a"], "a_B".ToSortedDictionary(letter => $"{letter}", letter => letter).Keys);

    [Fact]
    public void An_object_is_found_under_its_interfaces_but_for_the_excluded_ones()
    {
        var (container, stream) = (new Container(), new MemoryStream());

        container.RegisterInstanceInterfaces(stream, typeof(IAsyncDisposable));

        Assert.Same(stream, container.Resolve<IDisposable>());
        Assert.False(container.IsRegistred<IAsyncDisposable>());
    }

    private sealed class Holder
    {
        public object? Anything = null;
        public string? Text = null;

        public int Count { get; private set; }
    }

    private sealed class FixedDraw(double draw) : Random
    {
        public override double NextDouble() => draw;
    }
}
