/*
 * Covers how the container fills fields marked as dependencies, falls back to a parent, and treats
 * singletons, names and failures. The small classes at the end are the things built: Tank records
 * what its fields held when OnInjected ran, Loop needs itself, and Picky fails without its
 * dependency. Error messages of the shared container are gathered in a list, which the tests
 * compare with the expected text.
 */
using EngineDI.Providers;

namespace Brakmoor.Shared.Tests.Core;

public sealed class ContainerTests
{
    private readonly Container _container = new();
    private readonly List<string> _errors = [];

    public ContainerTests() => _container.OnErrorLog += _errors.Add;

    [Fact]
    public void Building_up_fills_own_and_protected_fields_but_not_private_ones_of_a_base()
    {
        _container.RegisterInstance("plain").RegisterInstance("named", "spare");
        var tank = new Tank();

        _container.BuildUp(tank);

        // The field named "spare" gets the named string and the inherited protected one the
        // unnamed string. The private field of the base stays null although it carries the
        // attribute.
        Assert.Equal(("named", "plain", null), tank.SeenWhenInjected);
    }

    [Fact]
    public void A_missing_dependency_is_reported_with_class_field_and_type_and_empties_the_field()
    {
        var tank = new Tank();
        _container.RegisterInstance("plain").RegisterInstance("named", "spare").BuildUp(tank);
        _container.Unregister<string>("spare");

        // The tank was already filled once, so the null expected in _Own shows that a failed
        // lookup overwrites the old value. The child has no error handler here, yet its message
        // reaches the list through the parent.
        new Container { ParentContainer = _container }.BuildUp(tank);

        Assert.Equal([$"Cannot resolve dependency for type String (field \"_Own\" of class \"{typeof(Tank).FullName}\")"], _errors);
        Assert.Equal((null, "plain", null), tank.SeenWhenInjected);
    }

    [Fact]
    public void One_thread_finds_a_service_while_another_registers_more()
    {
        _container.RegisterInstance("here");
        var registering = new Thread(() =>
        {
            for (int number = 0; number < 100_000; number++)
                _container.RegisterInstance(number, $"{number}");
        });
        registering.Start();

        // Lookups go on for as long as the other thread adds entries, so a registry that breaks
        // while it grows would show up here as an exception or a null.
        while (registering.IsAlive)
            Assert.NotNull(_container.Resolve<string>());
    }

    [Fact]
    public void A_child_falls_back_to_its_parent_which_builds_up_from_its_own_registrations()
    {
        _container.RegisterSingleton<Tank>().RegisterInstance("parent's");
        var child = new Container { ParentContainer = _container }.RegisterInstance("child's");

        // The parent owns the singleton and builds it from its own strings, even when a child
        // asks. Otherwise the shared instance would depend on which child came first. IsRegistred
        // and Unregister look at the child alone.
        Assert.Equal("parent's", child.Require<Tank>().SeenWhenInjected.Inherited);
        Assert.False(child.IsRegistred<Tank>());
        Assert.False(child.Unregister<Tank>());
    }

    [Fact]
    public void A_second_registration_replaces_the_first_and_an_empty_name_is_a_name()
    {
        _container.RegisterInstance("first").RegisterInstance("second");

        Assert.Equal("second", _container.Resolve<string>());
        // An empty name does not fall back to the unnamed registration.
        Assert.Null(_container.Resolve<string>(""));
    }

    [Fact]
    public void A_singleton_may_depend_on_itself_and_a_type_is_made_anew_each_time()
    {
        _container.RegisterSingleton<Loop>().RegisterType<Vehicle, Tank>();

        // The instance must be known to the container before its fields are filled. If it were
        // stored only afterwards, the lookup for _Self would start another build without end.
        Assert.Same(_container.Resolve<Loop>(), _container.Require<Loop>().Self);
        Assert.NotSame(_container.Resolve<Vehicle>(), _container.Resolve<Vehicle>());
    }

    [Fact]
    public void A_singleton_whose_build_up_failed_is_never_handed_out()
    {
        int told = 0;
        _container.OnInjectedException += _ => told++;
        // With resolve errors ignored, the missing string is not logged, so the first message is
        // the one from the failing OnInjected.
        _container.RegisterSingleton<Picky>().IgnoreResolveErrors = true;

        Assert.Null(_container.Resolve<Picky>());
        Assert.Null(_container.Resolve<Picky>());
        // Two calls mean that the second Resolve tried again instead of returning the half-built
        // instance. Once the fuel is registered, the same registration works.
        Assert.Equal(2, told);
        Assert.StartsWith("Cannot resolve dependency for type Picky no fuel\n", _errors[0]);

        _container.RegisterInstance("fuel");
        Assert.NotNull(_container.Resolve<Picky>());
    }

    [Fact]
    public void Registering_with_inheritance_covers_base_classes_but_not_interfaces()
    {
        // The provider is entered for Tank and for Vehicle; the climb stops before object.
        _container.RegisterTypeProviderWithInheritance(typeof(Tank), new InstanceProviderNonGeneric(new Tank()));

        Assert.IsType<Tank>(_container.Resolve<Vehicle>());
        Assert.False(_container.IsRegistred<IDependent>());
        Assert.False(_container.IsRegistred<object>());
    }

    private class Vehicle
    {
        [Dependency] protected readonly string? _Inherited = null;
        [Dependency] private readonly string? _Hidden = null;

        /// <summary>
        /// Lets Tank report a field that it cannot reach itself.
        /// </summary>
        protected string? Hidden => _Hidden;
    }

    private sealed class Tank : Vehicle, IDependent
    {
        [Dependency("spare")] private readonly string? _Own = null;

        public (string? Own, string? Inherited, string? Hidden) SeenWhenInjected { get; private set; }

        /// <summary>
        /// Takes a copy at the moment of the call, which proves that the fields are filled before
        /// the hook runs. A later BuildUp replaces the copy.
        /// </summary>
        public void OnInjected() => SeenWhenInjected = (_Own, _Inherited, Hidden);
    }

    private sealed class Loop
    {
        [Dependency] private readonly Loop _Self = null!;

        public Loop Self => _Self;
    }

    private sealed class Picky : IDependent
    {
        [Dependency] private readonly string? _Fuel = null;

        public void OnInjected() => _ = _Fuel ?? throw new InvalidOperationException("no fuel");
    }
}
