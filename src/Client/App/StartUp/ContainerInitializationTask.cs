namespace MorvelLib.SharedLogicClient.Common.Core.GameInitialization.Tasks.Base;

/// <summary>Lets tasks and services depend on the container itself.</summary>
public sealed class ContainerInitializationTask : AutoCompletedTask
{
    protected override void AutoCompletedRun() => ContainerHolder.Container.RegisterInstance(ContainerHolder.Container);
}
