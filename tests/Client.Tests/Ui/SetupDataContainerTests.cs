using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Tests.Ui;

public sealed class SetupDataContainerTests : GameTest
{
    [Fact]
    public void A_second_value_of_a_type_replaces_the_first_with_a_complaint()
    {
        var setup = new SetupDataContainer().Set(1).Set<object>("title").Set(2);

        Assert.Equal((2, null, "title"), (setup.Get<int>(), setup.Get<string>(), setup.Get<object>()));
        Assert.Equal(["Data of type Int32 already set"], TakeErrors());
    }

    [Fact]
    public void The_shared_empty_setup_stays_empty() => Assert.Throws<InvalidOperationException>(() => SetupDataContainer.Empty.Set(1));
}
