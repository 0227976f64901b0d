namespace Brakmoor.Client.Ui.Framework;

/// <summary>A window on the screen, and the opening that it serves.</summary>
internal sealed record OpenedWindowDescriptor(WindowBase Window, WindowDescriptor Descriptor)
{
    public WindowParameters Parameters => Descriptor.WindowParameters;
}
