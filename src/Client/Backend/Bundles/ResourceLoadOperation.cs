namespace Common.Core.Features.ContentDelivery;

/// <summary>The handle of a bundle operation, which retries until it succeeds or is cancelled.</summary>
public abstract class ResourceLoadOperation
{
    public abstract string BundleName { get; }

    public abstract void Cancel();
}
