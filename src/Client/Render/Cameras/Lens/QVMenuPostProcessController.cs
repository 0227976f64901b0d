namespace Brakmoor.Client.Render;

/// <summary>The menu camera's post-processing, whose values are fixed when it is built.</summary>
public sealed class QVMenuPostProcessController : QVPostProcessController
{
    public QVMenuPostProcessController(PostProcessingSettings settings) => Configure(settings);

    protected override bool IsFixed => true;
}
