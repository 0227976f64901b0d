namespace Brakmoor.Client.Ui.Framework;

/// <summary>An open window and its descriptor.</summary>
internal sealed record OpenedWindowDescriptor(WindowBase Window, WindowDescriptor Descriptor)
{
    public WindowParameters Parameters => Descriptor.WindowParameters;
}
