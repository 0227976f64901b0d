using Brakmoor.Client.App;

using System.Runtime;

namespace Brakmoor.Client.Tests.App;

public sealed class CodeWarmUpTests
{
    [Fact]
    public void Virtual_methods_and_the_generic_code_that_they_call_need_no_compiling_afterwards()
    {
        CodeWarmUp.Compile([typeof(Sample), typeof(Cargo)]);
        long before = JitInfo.GetCompiledMethodCount(currentThread: true);

        new Sample().Work(2);

        Assert.Equal(before, JitInfo.GetCompiledMethodCount(currentThread: true));
    }

    private readonly record struct Cargo(double Weight);

    private class Sample
    {
        // A jump table and a long constant come before the call, so the scan has to skip them correctly.
        public virtual Cargo Work(int kind) => Pass(new Cargo(kind switch { 0 => 0.1, 1 => 0.7, 2 => 0.3, _ => 0.9 }));

        private static T Pass<T>(T cargo) => PassOn(cargo);

        private static T PassOn<T>(T cargo) => cargo;
    }
}
